import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { memo } from 'react';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import type { MessageCentre, MessageRow } from './MessageCentre';
import { MessageListCard } from './MessageListCard';

/** The rows of the selected tab below their range of days. */
export const MessageList = memo(({ centre }: { centre: MessageCentre }) => (
  <CommonList
    list={centre}
    renderItem={({ item }: ListItem<MessageRow>) => <MessageListCard item={item} itemClick={() => centre.open(item)} />}
    emptyView={() => <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Message, onClick: centre.refresh }} />}
    separator={null}
    testID="messages"
  />
));

const element = (id) => document.getElementById(id);

async function call(method, path, body) {
  const options = { method, headers: { 'Content-Type': 'application/json' }, body: body && JSON.stringify(body) };
  const response = await fetch(`/dev/${path}`, options);
  return response.json();
}

function note(text) {
  element('note').textContent = text;
}

function fillTable(id, rows) {
  const cells = (row) =>
    row.map((content) => {
      const cell = document.createElement('td');
      cell.append(content);
      return cell;
    });
  element(id).replaceChildren(
    ...rows.map((row) => {
      const line = document.createElement('tr');
      line.append(...cells(row));
      return line;
    }),
  );
}

/** Replaces the options only if their number has changed, as the developer may have the list open. */
function fillOptions(select, options) {
  if (select.options.length === options.length) return;
  select.replaceChildren(...options.map(([value, text]) => new Option(text, value)));
}

function takeBackButton({ path }) {
  const button = document.createElement('button');
  button.textContent = 'Take back';
  button.onclick = () => call('DELETE', `switches?path=${encodeURIComponent(path)}`).then(refresh);
  return button;
}

let settings;

/** Settings such as "driver.KEY" lie one level deeper. */
function readSetting(name) {
  const [group, key] = name.split('.');
  return key ? settings[group][key] : settings[group];
}

async function saveSetting(name, value) {
  const [group, key] = name.split('.');
  const typed = typeof readSetting(name) === 'number' ? Number(value) : value;
  await call('POST', 'settings', key ? { [group]: { [key]: typed } } : { [group]: typed });
  note(`${name} is now "${value}". Drivers who are connected have been told.`);
  await refresh();
}

const settingNames = () =>
  Object.entries(settings).flatMap(([name, value]) =>
    typeof value === 'object' ? Object.keys(value).map((key) => `${name}.${key}`) : [name],
  );

async function refresh() {
  const state = await call('GET', 'state');
  ({ settings } = state);
  fillTable(
    'drivers',
    state.drivers.map(({ phone, password, name, about, isConnected }) => [
      phone,
      password ?? '',
      `${name}：${about}`,
      isConnected ? 'connected' : '',
    ]),
  );
  fillTable(
    'smsCodes',
    state.smsCodes
      .map(({ time, phone, scope, code }) => [new Date(time).toLocaleTimeString(), phone, scope, code])
      .reverse(),
  );
  fillTable(
    'switches',
    state.switches.map((item) => [
      item.path,
      `${item.wait ? `${item.wait} ms later: ` : ''}${item.answer ? JSON.stringify(item.answer) : 'its own answer'}`,
      item.once ? 'once' : '',
      takeBackButton(item),
    ]),
  );
  fillTable(
    'faults',
    state.faults.map((fault) => [fault]),
  );
  fillTable(
    'requests',
    state.requests
      .slice(-50)
      .reverse()
      .map(({ verb, path, status }) => [status ?? '…', verb, path]),
  );
  for (const select of document.querySelectorAll('select[name=phone]')) {
    fillOptions(
      select,
      state.drivers.map(({ phone, name }) => [phone, `${name} ${phone}`]),
    );
  }
  fillOptions(
    element('code').orderId,
    state.orders.map(({ id, name }) => [id, name]),
  );
  fillOptions(
    element('setting').name,
    settingNames().map((name) => [name, name]),
  );
  fillOptions(
    element('fields').field,
    state.fields.map(({ form, name }) => [name, `${form}: ${name}`]),
  );
  for (const select of element('settings').elements) {
    if (select !== document.activeElement) select.value = readSetting(select.name);
  }
}

function onSubmit(id, action) {
  element(id).onsubmit = async (event) => {
    event.preventDefault();
    try {
      await action(Object.fromEntries(new FormData(event.target, event.submitter)));
      await refresh();
    } catch (error) {
      note(error.message);
    }
  };
}

onSubmit('push', async ({ phone, method, data, code, msg }) => {
  const message = { phone, method, data: data ? JSON.parse(data) : null, code: Number(code), msg };
  const { receivers } =
    method === 'Auth.NotifyUserOffline'
      ? await call('POST', 'forceLogout', { phone, msg: message.data?.msg ?? null })
      : await call('POST', 'push', message);
  note(receivers ? `Pushed ${method}.` : 'This driver is not connected.');
});

onSubmit('announce', async (announcement) => note(`Published ${(await call('POST', 'announce', announcement)).id}.`));

onSubmit('answerFeedback', async (reply) => {
  const { isFound } = await call('POST', 'answerFeedback', reply);
  note(isFound ? 'Answered.' : 'This driver has no open feedback.');
});

onSubmit('assign', async (driver) => note(`Assigned ${(await call('POST', 'assign', driver)).billCode}.`));

onSubmit('offers', async (decision) => {
  const { offers } = await call('POST', 'offers', decision);
  note(offers ? `${offers} ${decision.verdict}.` : 'No offer of this driver is waiting.');
});

onSubmit('channel', async (choice) => {
  const { channel } = await call('POST', 'channel', choice);
  note(`Now at ${channel}. The pay password of an open wallet is 135790.`);
});

onSubmit('audit', async (decision) => {
  const { records } = await call('POST', 'audit', decision);
  note(records ? `Now ${decision.verdict}.` : 'This driver has handed in nothing of the kind.');
});

onSubmit('oil', async (order) => {
  const { isDone } = await call('POST', 'oil', order);
  note(isDone ? 'Done.' : `This driver has no ${order.deed === 'scan' ? 'payment code' : 'fuel card'}.`);
});

onSubmit('fields', async ({ field, change }) => {
  await call('POST', 'fields', { [change]: [field] });
  note(`${field} is ${change === 'require' ? 'now' : 'no longer'} required.`);
});

onSubmit('attachments', async ({ form, label }) => {
  await call('POST', 'fields', { attachments: { [form]: label ? { [label]: label } : {} } });
  note(label ? `The form asks for ${label}.` : 'The form asks for no further attachment.');
});

onSubmit('mall', async ({ step, ...gift }) => {
  const orders = await call('POST', `mall/${step}`, gift);
  note(step === 'points' ? `Gave ${gift.points} points.` : `${orders} handed out.`);
});

onSubmit('inspect', async (check) => {
  const { isFound } = await call('POST', 'inspect', check);
  note(isFound ? 'Checked.' : 'There is no such waybill.');
});

onSubmit('exceptions', async (waybill) => note(`${await call('POST', 'exceptions', waybill)} answered.`));

onSubmit('evaluations', async (decision) => {
  const { billCode } = await call('POST', 'evaluations', decision);
  note(billCode ? `Done with ${billCode}.` : 'No signed waybill of this driver waits for that.');
});

onSubmit('review', async (decision) => {
  const { billCode } = await call('POST', 'review', decision);
  note(
    billCode
      ? `Done with ${billCode}. The driver sees it when he pulls his tasks down.`
      : 'No waybill of this driver is at that stage.',
  );
});

onSubmit('money', async (order) => {
  const { count } = await call('POST', 'money', order);
  note(count ? 'Done.' : 'This driver has no open wallet, or nothing of the kind.');
});

onSubmit('disturb', ({ path, wait, answer, once }) =>
  call('POST', 'switches', {
    path,
    wait: Number(wait),
    answer: answer ? JSON.parse(answer) : undefined,
    once: Boolean(once),
  }),
);

onSubmit('setting', ({ name, value }) => saveSetting(name, value));

onSubmit('reset', async () => {
  await call('POST', 'reset');
  note('Everything is as at the start.');
});

async function fillReadyMade() {
  const { phone, readyMade, method, data, code, msg } = element('push');
  const samples = await call('GET', `samples?phone=${phone.value}`);
  fillOptions(readyMade, [['', '–'], ...Object.entries(samples).map(([name, { about }]) => [name, about])]);
  const sample = samples[readyMade.value];
  if (!sample) return;
  method.value = readyMade.value;
  data.value = JSON.stringify(sample.data) ?? '';
  code.value = sample.code ?? '';
  msg.value = sample.msg ?? '';
}

fillReadyMade();
element('push').readyMade.onchange = fillReadyMade;
element('push').phone.onchange = fillReadyMade;

element('settings').onchange = ({ target }) => saveSetting(target.name, target.value);

element('setting').name.onchange = ({ target }) => {
  element('setting').value.value = readSetting(target.value);
};

refresh();
setInterval(refresh, 2000);

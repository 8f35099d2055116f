export const pdfViewerSource = async () => ({ uri: '/pdf/viewer.html' });

export async function readAsBase64(address: string) {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`Status ${response.status}`);
  const content = await response.blob();
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^.*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}

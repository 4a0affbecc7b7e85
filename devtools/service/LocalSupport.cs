namespace Corvel.DevTools;

using System.Net.Security;
using System.Text;
using Newtonsoft.Json;

/// <summary>
/// A support desk beside the game service of this machine. It reads everything and answers nothing. Whom the service does not let in
/// can write to it, too.
/// </summary>
/// <param name="service">Where the game was told to look for the service.</param>
public sealed class LocalSupport(Uri service, SslClientAuthenticationOptions trust) : ICustomerSupport
{
    readonly HttpClient _client = new(new SocketsHttpHandler { SslOptions = trust });

    public void ShowConversation(IReadOnlyDictionary<string, object> fields, string openingText) => SendAsync(fields, openingText).Forget();

    async Task SendAsync(IReadOnlyDictionary<string, object> fields, string openingText)
    {
        using var letter = new StringContent(JsonConvert.SerializeObject(new { openingText, fields }), Encoding.UTF8, "application/json");
        using var answer = await _client.PostAsync(new Uri(service, "support"), letter);
        answer.EnsureSuccessStatusCode();
    }
}

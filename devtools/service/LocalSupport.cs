namespace Corvel.DevTools;

using System.Text;
using Newtonsoft.Json;

/// <summary>A support desk beside the game service of this machine. It reads everything and answers nothing.</summary>
public sealed class LocalSupport : ICustomerSupport
{
    static readonly HttpClient Client = new();

    public void ShowConversation(IReadOnlyDictionary<string, object> fields, string openingText) => SendAsync(fields, openingText).Forget();

    static async Task SendAsync(IReadOnlyDictionary<string, object> fields, string openingText)
    {
        using var letter = new StringContent(JsonConvert.SerializeObject(new { openingText, fields }), Encoding.UTF8, "application/json");
        using var answer = await Client.PostAsync(RunningGame.Pipeline.ResolveCdnUrl("support"), letter);
        answer.EnsureSuccessStatusCode();
    }
}

namespace Corvel.Client.Tests.Content;

using Newtonsoft.Json.Linq;

/// <summary>A record as somebody wrote it, where it stands, and as the game reads it.</summary>
sealed record ContentRecord(string File, string List, JObject Written, IGameDataEntry Read)
{
    public string Id => (string)Written["Id"]!;

    /// <summary>Tells an author what is wrong, where, and what to do about it.</summary>
    public string Mistake(string fault, string mend) => $"{File}, {List} {Id}: {fault}. {mend}.";
}

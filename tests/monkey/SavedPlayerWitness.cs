namespace Corvel.Monkey;

using System.Text;
using System.Text.RegularExpressions;

/// <summary>Sees whether the player who comes back is the one who left.</summary>
sealed partial class SavedPlayerWitness : Component, ISessionGuest
{
    byte[] _left = [];

    /// <summary>What is different; none when all is well.</summary>
    public string? Difference { get; private set; }

    void ISessionGuest.BeforeSession(IocContainer services) =>
        _left = services.GetRequiredSingleton<SaveFolder>().ReadAll().Models.GetValueOrDefault("", []);

    void ISessionGuest.OnPlayerReady(IocContainer services)
    {
        if (_left.Length == 0) return;
        var present = new Present();
        services.GetRequiredSingleton<CommandPipeline>().GameManager!.Save(present);
        Difference = Compare(_left, present.Player, "came back as");
    }

    /// <summary>Whether the disk has everything that this player had when the game was closed.</summary>
    public static string? Compare(SaveFolder saves, PlayerModel player) =>
        Compare(new Orlend.Sdk.Serializers.JsonSerializer().SerializeWithType(player), saves.ReadAll().Models.GetValueOrDefault("", []), "was saved as");

    /// <summary>What happened in a club stands in the club's own save; the player's follows with their next step.</summary>
    [GeneratedRegex("\"HighestExecutedSharedCommand\":{[^}]*}")]
    private static partial Regex LastWordOfClub { get; }

    static string? Compare(byte[] first, byte[] second, string became)
    {
        var (before, after) = (Decode(first), Decode(second));
        if (before == after) return null;
        var place = before.Zip(after).TakeWhile(letters => letters.First == letters.Second).Count();
        return $"\"{Cut(before, place)}\" {became} \"{Cut(after, place)}\"";
    }

    /// <summary>Without the head, which counts the bytes.</summary>
    static string Decode(byte[] saved) => LastWordOfClub.Replace(Encoding.UTF8.GetString(saved.AsSpan(Math.Max(0, saved.AsSpan().IndexOf("Model{"u8)))), "");

    static string Cut(string text, int place) => text[Math.Max(0, place - 80)..Math.Min(text.Length, place + 100)];

    sealed class Present : ISaveContext
    {
        public ILoggingService LoggingService { get; } = new PlexaLoggingService(nameof(SavedPlayerWitness));

        public byte[] Player { get; private set; } = [];

        public void SaveModel(byte[] data) => Player = data;

        public void SaveModel(string id, byte[] data)
        {
            if (id.Length == 0) Player = data;
        }
    }
}

namespace Corvel.Monkey;

/// <summary>Sees whether the player who comes back is the one who left.</summary>
sealed class SavedPlayerWitness : Component, ISessionGuest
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
        var (before, after) = (Decode(_left), Decode(present.Player));
        if (before == after) return;
        var place = before.Zip(after).TakeWhile(letters => letters.First == letters.Second).Count();
        Difference = $"\"{Cut(before, place)}\" came back as \"{Cut(after, place)}\"";
    }

    /// <summary>Without the head, which counts the bytes.</summary>
    static string Decode(byte[] saved) => System.Text.Encoding.UTF8.GetString(saved.AsSpan(Math.Max(0, saved.IndexOf((byte)'{'))));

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

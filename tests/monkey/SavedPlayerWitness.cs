namespace Corvel.Monkey;

/// <summary>Sees whether the player who comes back is the one who left.</summary>
sealed class SavedPlayerWitness : Component, ISessionGuest
{
    byte[] _left = [];

    /// <summary>What is different; none when all is well.</summary>
    public string? Difference { get; private set; }

    void ISessionGuest.BeforeSession(IocContainer services) => _left = Read();

    void ISessionGuest.OnPlayerReady(IocContainer services)
    {
        if (_left.Length == 0) return;
        services.GetRequiredSingleton<ICommandPipeline>().SaveModels();
        var (before, after) = (Decode(_left), Decode(Read()));
        if (before == after) return;
        var place = before.Zip(after).TakeWhile(letters => letters.First == letters.Second).Count();
        Difference = $"\"{Cut(before, place)}\" came back as \"{Cut(after, place)}\"";
    }

    static byte[] Read()
    {
        var path = Path.Combine(AppInfo.PersistentPath, "Model", ".txt");
        return File.Exists(path) ? File.ReadAllBytes(path) : [];
    }

    static string Decode(byte[] saved) => System.Text.Encoding.UTF8.GetString(saved);

    static string Cut(string text, int place) => text[Math.Max(0, place - 80)..Math.Min(text.Length, place + 40)];
}

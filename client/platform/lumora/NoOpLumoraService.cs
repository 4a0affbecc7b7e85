namespace Corvel.Lumora;

/// <summary>Answers where there is no games platform: one player, who owns the device.</summary>
public sealed class NoOpLumoraService(string handle = "") : ILumoraService
{
    readonly LumoraProfile _profile = new() { Handle = handle, PreferredLanguage = "en-US" };

    public ILumoraProfile Profile => _profile;

    public Task InitializeAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task<string> SetPreferredLanguageAsync(string language, CancellationToken cancellationToken) =>
        Task.FromResult(_profile.PreferredLanguage = language);
}

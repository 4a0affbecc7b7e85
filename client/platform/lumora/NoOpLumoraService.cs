namespace Corvel.Lumora;

/// <summary>Answers where there is no games platform: one player, who owns the device.</summary>
public sealed class NoOpLumoraService : ILumoraService
{
    readonly LumoraProfile _profile = new() { PreferredLanguage = "en-US" };

    public ILumoraProfile Profile => _profile;

    public Task InitializeAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task<string> SetPreferredLanguageAsync(string language, CancellationToken cancellationToken) =>
        Task.FromResult(_profile.PreferredLanguage = language);
}

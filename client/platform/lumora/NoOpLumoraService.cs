/*
 * Answers each method at once with a finished task, so callers can run unchanged where no platform
 * is there to ask. The cancellation tokens are not looked at. The only state is one profile: its
 * language starts as the default, SetPreferredLanguageAsync changes it, and it lasts no longer
 * than this object.
 */
namespace Corvel.Lumora;

/// <summary>Answers where there is no games platform: one player, who owns the device and has no name there.</summary>
public sealed class NoOpLumoraService : ILumoraService
{
    const string DefaultLanguage = "en-US";

    readonly LumoraProfile _profile = new() { PreferredLanguage = DefaultLanguage };

    /// <summary>
    /// Both accessors are empty, so a handler is neither kept nor called.
    /// </summary>
    public event Action<LumoraAccessChangeType> AccessChanged { add { } remove { } }

    public event Action<bool> UiVisibilityChanged { add { } remove { } }

    public ILumoraProfile Profile => _profile;

    public Task InitializeAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task<string> GetAuthorizationCodeAsync(CancellationToken cancellationToken) => Task.FromResult("");

    public Task ShowAccessButtonAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task HideAccessButtonAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task<string> SetPreferredLanguageAsync(string language, CancellationToken cancellationToken) =>
        Task.FromResult(_profile.PreferredLanguage = language);

    public Task<string> ResetPreferredLanguageAsync(CancellationToken cancellationToken) => SetPreferredLanguageAsync(DefaultLanguage, cancellationToken);

    public Task<string> GetHandle(string profileId, CancellationToken cancellationToken) => Task.FromResult("");

    /// <summary>
    /// Distinct comes first because ToDictionary throws on a repeated key: the ids a, b, a give two
    /// entries, each with its own finished task.
    /// </summary>
    public Task<IReadOnlyDictionary<string, Task<string>>> GetHandles(IEnumerable<string> profileIds, CancellationToken cancellationToken) =>
        Task.FromResult<IReadOnlyDictionary<string, Task<string>>>(profileIds.Distinct().ToDictionary(id => id, _ => Task.FromResult("")));
}

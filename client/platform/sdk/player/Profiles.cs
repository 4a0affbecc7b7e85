/*
 * Gives access to the current player's profile, the profiles of others and the preferred language.
 * The no-op implementation keeps one made-up profile in memory: setting or resetting the language
 * replaces it, and GetCurrentProfile returns the latest. It can't look up other players and
 * answers that with an error.
 */
namespace Lumora.Games.Player.Profiles;

/// <summary>Who plays, and who the others are.</summary>
public interface IProfilesApi
{
    LumoraResult<CurrentProfile> GetCurrentProfile();

    /// <summary>By their ids; each has a result of its own.</summary>
    Task<LumoraResult<Dictionary<string, ProfileResult>>> GetProfiles(IReadOnlyList<string> playerIDs);

    /// <summary>Gives the language that the platform holds now.</summary>
    Task<LumoraResult<string>> SetPreferredLanguage(string preferredLanguage);

    Task<LumoraResult<string>> ResetPreferredLanguage();
}

public record Profile(string PlayerID, string Handle);

public sealed record CurrentProfile(string PlayerID, string Handle, string PreferredLanguage) : Profile(PlayerID, Handle);

/// <summary>One of the two.</summary>
public sealed record ProfileResult(LumoraError? Error, Profile? Profile);

public sealed class NoOpProfilesApi : IProfilesApi
{
    const string NoLanguage = "no-OP";

    /// <summary>
    /// Replaced whole on a change of language, so a profile handed out earlier keeps its old one.
    /// </summary>
    CurrentProfile _current = new("0", "NoOp_player", NoLanguage);

    public LumoraResult<CurrentProfile> GetCurrentProfile() => new(_current);

    /// <summary>
    /// Fails for any list, even an empty one, so callers must handle the error before reading
    /// profiles.
    /// </summary>
    public Task<LumoraResult<Dictionary<string, ProfileResult>>> GetProfiles(IReadOnlyList<string> playerIDs) =>
        Task.FromResult(new LumoraResult<Dictionary<string, ProfileResult>>(ErrorCodes.Common.Internal, null));

    public Task<LumoraResult<string>> SetPreferredLanguage(string preferredLanguage)
    {
        _current = _current with { PreferredLanguage = preferredLanguage };
        return Task.FromResult(new LumoraResult<string>(preferredLanguage));
    }

    /// <summary>
    /// Resetting is setting the starting value again, and the result carries that value.
    /// </summary>
    public Task<LumoraResult<string>> ResetPreferredLanguage() => SetPreferredLanguage(NoLanguage);
}

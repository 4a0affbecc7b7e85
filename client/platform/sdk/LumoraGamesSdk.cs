/*
 * Offers the platform's services through one interface, each with a flag that tells whether it is
 * supported. Callers fetch the SDK from the static Instance, ask the flag where the difference
 * matters, and then use the service. In PlatformSdk an unsupported service is a NoOp object and
 * not null, so the flag is the way to tell them apart.
 */
namespace Lumora.Games;

using Lumora.Games.Messaging.DeepLinks;
using Lumora.Games.Messaging.Notifications;
using Lumora.Games.Performance.CrashReporting;
using Lumora.Games.Performance.Telemetry;
using Lumora.Games.Player.Access;
using Lumora.Games.Player.Profiles;
using Lumora.Games.Progression.Achievements;
using Lumora.Games.Progression.Leaderboards;
using Lumora.Games.Progression.Stats;
using Lumora.Games.Storage.Blobs;

/// <summary>Everything that the games platform offers. What it lacks answers with nothing, and says so when asked.</summary>
public interface ILumoraGamesSdk
{
    IBlobStoreApi BlobStoreApi { get; }
    ILeaderboardsApi LeaderboardsApi { get; }
    IStatsApi StatsApi { get; }
    INotificationsApi NotificationsApi { get; }
    IDeepLinksApi DeepLinksApi { get; }
    IProfilesApi ProfilesApi { get; }
    IAccessApi AccessApi { get; }
    IAchievementsApi AchievementsApi { get; }
    string SdkVersion { get; }
    ICrashReportingApi CrashReportingApi { get; }
    ITelemetryApi TelemetryApi { get; }

    /// <summary>
    /// In PlatformSdk a flag is found by looking at the service itself, so reading it makes the
    /// service if nobody has asked for it before.
    /// </summary>
    bool IsDeepLinksFeatureSupported { get; }
    bool IsNotificationsFeatureSupported { get; }
    bool IsCrashReportingFeatureSupported { get; }
    bool IsTelemetryFeatureSupported { get; }
    bool IsAccessFeatureSupported { get; }
    bool IsProfilesFeatureSupported { get; }
    bool IsAchievementsFeatureSupported { get; }
    bool IsLeaderboardsFeatureSupported { get; }
    bool IsStatsFeatureSupported { get; }
    bool IsBlobStoreFeatureSupported { get; }
}

/// <summary>The way to the games platform, from anywhere on the main thread.</summary>
public static class LumoraGamesSdk
{
    /// <summary>
    /// Asks SdkProvider at each read and keeps nothing here.
    /// </summary>
    public static ILumoraGamesSdk Instance => SdkProvider.GetSdk();
}

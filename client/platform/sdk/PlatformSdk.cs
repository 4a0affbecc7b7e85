/*
 * Hands out the platform's services, each made on first use by a virtual factory method and then
 * kept. The constructor ties every factory to a Lazy, the service properties read its value, and
 * the support flags check whether that value is of the NoOp type. A derived class overrides only
 * the factories of the services it has; properties and flags follow from that. Apart from this,
 * NotifyUpdate passes each frame on to the handlers of OnUpdate.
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

/// <summary>
/// A system without a games platform. One that has a platform derives from it and makes those services that there are; each is made
/// once, when somebody first asks for it.
/// </summary>
public class PlatformSdk : ILumoraGamesSdk
{
    /// <summary>
    /// In its default mode Lazy lets one thread run the factory while others wait for the result.
    /// If the factory throws, the exception is kept and thrown again at each later read, with no
    /// second try.
    /// </summary>
    readonly Lazy<IBlobStoreApi> _blobStore;
    readonly Lazy<ILeaderboardsApi> _leaderboards;
    readonly Lazy<IStatsApi> _stats;
    readonly Lazy<INotificationsApi> _notifications;
    readonly Lazy<IDeepLinksApi> _deepLinks;
    readonly Lazy<IProfilesApi> _profiles;
    readonly Lazy<IAccessApi> _access;
    readonly Lazy<IAchievementsApi> _achievements;
    readonly Lazy<ICrashReportingApi> _crashReporting;
    readonly Lazy<ITelemetryApi> _telemetry;

    /// <summary>
    /// Passes the factories on without calling them. A call from here would run an override before
    /// the constructor body of the derived class, with its fields perhaps not yet set.
    /// </summary>
    public PlatformSdk()
    {
        (_blobStore, _leaderboards, _stats) = (new(CreateBlobStoreApi), new(CreateLeaderboardsApi), new(CreateStatsApi));
        (_notifications, _deepLinks, _profiles) = (new(CreateNotificationsApi), new(CreateDeepLinksApi), new(CreateProfilesApi));
        (_access, _achievements) = (new(CreateAccessApi), new(CreateAchievementsApi));
        (_crashReporting, _telemetry) = (new(CreateCrashReportingApi), new(CreateTelemetryApi));
    }

    /// <summary>Raised in each frame.</summary>
    public event Action? OnUpdate;

    public virtual string SdkVersion => "unversioned";

    /// <summary>
    /// The first read runs CreateBlobStoreApi on the reading thread, so any thread the service must
    /// be made on has to be the one that reads first.
    /// </summary>
    public IBlobStoreApi BlobStoreApi => _blobStore.Value;
    public ILeaderboardsApi LeaderboardsApi => _leaderboards.Value;
    public IStatsApi StatsApi => _stats.Value;
    public INotificationsApi NotificationsApi => _notifications.Value;
    public IDeepLinksApi DeepLinksApi => _deepLinks.Value;
    public IProfilesApi ProfilesApi => _profiles.Value;
    public IAccessApi AccessApi => _access.Value;
    public IAchievementsApi AchievementsApi => _achievements.Value;
    public ICrashReportingApi CrashReportingApi => _crashReporting.Value;
    public ITelemetryApi TelemetryApi => _telemetry.Value;

    /// <summary>
    /// Needs no override: it is true as soon as the factory returns something other than a
    /// NoOpDeepLinksApi. A class derived from that type still counts as unsupported.
    /// </summary>
    public bool IsDeepLinksFeatureSupported => DeepLinksApi is not NoOpDeepLinksApi;
    public bool IsNotificationsFeatureSupported => NotificationsApi is not NoOpNotificationsApi;
    public bool IsCrashReportingFeatureSupported => CrashReportingApi is not NoOpCrashReportingApi;
    public bool IsTelemetryFeatureSupported => TelemetryApi is not NoOpTelemetryApi;
    public bool IsAccessFeatureSupported => AccessApi is not NoOpAccessApi;
    public bool IsProfilesFeatureSupported => ProfilesApi is not NoOpProfilesApi;
    public bool IsAchievementsFeatureSupported => AchievementsApi is not NoOpAchievementsApi;
    public bool IsLeaderboardsFeatureSupported => LeaderboardsApi is not NoOpLeaderboardsApi;
    public bool IsStatsFeatureSupported => StatsApi is not NoOpStatsApi;
    public bool IsBlobStoreFeatureSupported => BlobStoreApi is not NoOpBlobStoreApi;

    /// <summary>
    /// Handlers run in turn on the calling thread. An exception in one reaches the caller and keeps
    /// those after it from running in that frame.
    /// </summary>
    public void NotifyUpdate() => OnUpdate?.Invoke();

    /// <summary>
    /// An override must not return null: null is not of the NoOp type, so the flag would be true
    /// while there is no service to call.
    /// </summary>
    protected virtual IBlobStoreApi CreateBlobStoreApi() => new NoOpBlobStoreApi();
    protected virtual ILeaderboardsApi CreateLeaderboardsApi() => new NoOpLeaderboardsApi();
    protected virtual IStatsApi CreateStatsApi() => new NoOpStatsApi();
    protected virtual INotificationsApi CreateNotificationsApi() => new NoOpNotificationsApi();
    protected virtual IDeepLinksApi CreateDeepLinksApi() => new NoOpDeepLinksApi();
    protected virtual IProfilesApi CreateProfilesApi() => new NoOpProfilesApi();
    protected virtual IAccessApi CreateAccessApi() => new NoOpAccessApi();
    protected virtual IAchievementsApi CreateAchievementsApi() => new NoOpAchievementsApi();
    protected virtual ICrashReportingApi CreateCrashReportingApi() => new NoOpCrashReportingApi();
    protected virtual ITelemetryApi CreateTelemetryApi() => new NoOpTelemetryApi();
}

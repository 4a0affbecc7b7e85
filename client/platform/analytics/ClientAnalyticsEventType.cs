/*
 * Lists the kinds of reports and marks those that SendAlwaysAttribute lets through. Payloads and
 * blacklists carry the names and not the numbers, so renaming a member makes stored payloads
 * unreadable and blacklist entries void.
 */
namespace Orlend.Sdk.Analytics.Client;

/// <summary>What the client reports about itself. Two values have a second name from an older game; readers accept both.</summary>
public enum ClientAnalyticsEventType : byte
{
    ConnectStart = 1,
    [SendAlways] ReconnectStart = 2,
    ConnectComplete = 3,
    [SendAlways] ReconnectComplete = 4,
    LoadModelStart = 5,
    LoadModelComplete = 6,
    DeserializeModelComplete = 7,
    LoadContentStart = 8,
    LoadContentComplete = 9,
    DeserializeContentStart = 10,
    DeserializeContentComplete = 11,
    DiscoverStart = 12,
    DiscoverComplete = 13,
    [SendAlways] MissedMessage = 14,
    [SendAlways] MissedMessageReceived = 15,
    [SendAlways] LogEntry = 16,
    ClientCommand = 17,
    TutorialStep = 18,
    GamePerformance = 19,
    DeviceInformation = 20,
    BootSequence = 21,
    CdnLoadStart = 22,
    CdnLoadComplete = 23,
    StateTransition = 24,
    TutorialComplete = 25,
    /// <summary>
    /// In a blacklist this name sets a limit instead of dropping a kind: "LogEntryCap=3" lets three
    /// log entries a minute through.
    /// </summary>
    LogEntryCap = 26,
    MobileNotification = 27,
    Interactable = 28,
    AddressableDownloadStatus = 29,
    ClubOnboardingStart = 30,
    ClubOnboardingComplete = 31,
    /// <summary>
    /// Has the value of ClubOnboardingStart, so code that compares or switches cannot tell the two
    /// apart; the same holds for SocialLogin and ClubOnboardingComplete.
    /// </summary>
    Integrations = 30,
    [SendAlways] SocialLogin = 31,
    ErrorState = 32,
    SoftLockDetected = 33,
    [SendAlways] AnomalyDetection = 34,
    [SendAlways] DeviceFullData = 35,
    [SendAlways] AnalyticsCallBack = 36,
    [SendAlways] IdfaPopup = 37,
    [SendAlways] IdfaStatus = 38,
    [SendAlways] PlayerTokens = 39,
    [SendAlways] LumoraProfileSwitch = 40,
    [SendAlways] ClientException = 41,
}

/// <summary>Marks reports that get through even when analytics are switched off.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SendAlwaysAttribute : Attribute;

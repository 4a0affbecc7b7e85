/*
 * Holds the platform's error codes in groups and turns the code of a result into a name for the
 * log. The names are read from the constants by reflection, once, and kept in a table that
 * GetErrorString searches. A new constant is therefore named without further work, and renaming a
 * group or constant changes the log.
 */
namespace Lumora.Games;

/// <summary>Why the games platform could not do something.</summary>
public static class ErrorCodes
{
    /// <summary>
    /// A value may occur only once across all groups, since the table is keyed by code and a
    /// duplicate makes building it throw. Public fields in a group must be int constants, because
    /// each is read as a raw constant and cast to int.
    /// </summary>
    public static class Common
    {
        public const int Internal = -1;
        public const int PlatformNotInitialized = -2;
        public const int PlayerNotSelected = -3;
        public const int InterruptedByPlayerSwitch = -4;
        public const int DiskAccess = -5;
        public const int Timeout = -6;
        public const int Network = -7;
        public const int ServiceUnavailable = -8;
        /// <summary>
        /// Has no entry in the table, so GetErrorString gives "UnknownErrorCode" for it.
        /// </summary>
        public const int NotSupported = -9;
    }

    public static class BlobStore
    {
        public const int BlobNameNotFound = -1001;
        public const int BlobLimitExceeded = -1002;
        public const int BlobSizeLimitExceeded = -1003;
        public const int BlobNameInvalid = -1004;
    }

    public static class Profiles
    {
        public const int ProfileRequestLimitExceeded = -2001;
        /// <summary>
        /// Is named "ErrorProfilesProfileNotFound": the word Error, the group and the constant,
        /// joined as they stand.
        /// </summary>
        public const int ProfileNotFound = -2002;
        public const int ProfileUnavailable = -2003;
        public const int PreferredLanguageInvalid = -2004;
    }

    public static class Stats
    {
        public const int StatNameNotFound = -3001;
        public const int StatValueNotFound = -3002;
        public const int StatArchived = -3003;
    }

    public static class Leaderboards
    {
        public const int LeaderboardNotFound = -4001;
        public const int LeaderboardNameInvalid = -4002;
        public const int LeaderboardPlayerEntryNotFound = -4003;
        public const int LeaderboardNonRecurring = -4004;
        public const int LeaderboardVersionNotFound = -4005;
    }

    public static class Achievements
    {
        public const int AchievementNotFound = -5001;
        public const int AchievementArchived = -5002;
    }
}

/// <summary>Names errors for the log.</summary>
public static class ErrorCodeStrings
{
    /// <summary>The group and name of each code. What is not supported has no name.</summary>
    static readonly Dictionary<int, string> Names = typeof(ErrorCodes).GetNestedTypes()
        .SelectMany(group => group.GetFields(), (group, code) => (Code: (int)code.GetRawConstantValue()!, Name: $"Error{group.Name}{code.Name}"))
        .Where(entry => entry.Code != ErrorCodes.Common.NotSupported)
        .ToDictionary(entry => entry.Code, entry => entry.Name);

    /// <summary>
    /// The error alone decides, so a result without one is "Ok" even if its data is null.
    /// </summary>
    public static string GetErrorString<T>(this LumoraResult<T> result) =>
        result.Error is null ? "Ok" : Names.GetValueOrDefault(result.Error.Code, "UnknownErrorCode");
}

/*
 * Carries the entry into a league tier as an exchange between shared models.
 * EnterLeagueTierSharedCommand runs on the tier, asks it for a bucket and publishes
 * SetLeagueBucketSharedCommand to the handler whose id it carries. That second command runs on the
 * handler and stores the bucket and the point limit there. A third command, separate from this
 * exchange, has the tier update whether it can be discovered.
 */
namespace Corvel.Model.League;

using Newtonsoft.Json;

/// <summary>Gives whoever takes part a place in the tier, and tells them which.</summary>
public sealed class EnterLeagueTierSharedCommand : SharedCommand
{
    [JsonProperty] string _tierId = "";
    [JsonProperty] int _tierPointLimit;
    [JsonProperty] string _seasonId = "";
    [JsonProperty] long _seasonStartTime;
    [JsonProperty] int _bucketSize;
    [JsonProperty] int _splitSize;
    /// <summary>
    /// The address for the reply: the shared model with this id receives the bucket.
    /// </summary>
    [JsonProperty] Guid _leagueHandlerId;

    public EnterLeagueTierSharedCommand() { }

    /// <summary>
    /// Checks the arguments before a field is set. A bucket must be at least as large as a split:
    /// 50 and 25 pass, as do 25 and 25, while 20 and 25 throw.
    /// </summary>
    public EnterLeagueTierSharedCommand(
        string tierId, int tierPointLimit, string seasonId, long seasonStartTime, int bucketSize, int splitSize, Guid leagueHandlerId)
    {
        tierId.ThrowIfNullOrEmpty(nameof(tierId));
        bucketSize.ThrowIfNotPositive(nameof(bucketSize));
        splitSize.ThrowIfNotPositive(nameof(splitSize));
        tierPointLimit.ThrowIfNegative(nameof(tierPointLimit));
        if (bucketSize < splitSize) throw new ArgumentOutOfRangeException(nameof(bucketSize), "bucketSize < splitSize");
        seasonId.ThrowIfNullOrEmpty(nameof(seasonId));
        leagueHandlerId.ThrowIfEmpty(nameof(leagueHandlerId));
        _tierId = tierId;
        _tierPointLimit = tierPointLimit;
        _seasonId = seasonId;
        _seasonStartTime = seasonStartTime;
        _bucketSize = bucketSize;
        _splitSize = splitSize;
        _leagueHandlerId = leagueHandlerId;
    }

    public override void Execute(SharedCommandContext context)
    {
        var tier = (LeagueTierSharedModel)context.SharedModel;
        var log = context.BroxContext.LoggingService;
        // A command for another tier throws, whereas an outdated season below is merely logged.
        if (tier.TierId != _tierId) throw new InvalidOperationException($"Invalid tier {_tierId} for {tier.TierId}");
        // A start time of zero or less skips this comparison and leaves the decision to Enter. If
        // the tier's season starts at 2000, a command with 1000 is logged and dropped, while one
        // with 2000 goes on. Enter returns null when it refuses, and then no reply is published,
        // so the handler keeps what it has.
        if (_seasonStartTime > 0 && _seasonStartTime < tier.SeasonStartTime)
            log.Error(() => $"Attempted to enter tier from past active season UTC time ({_seasonStartTime}).");
        else if (tier.Enter(_seasonId, _seasonStartTime, _bucketSize, _splitSize, context) is { } bucket)
            context.PublishCommand(_leagueHandlerId, new SetLeagueBucketSharedCommand(bucket, _tierPointLimit));
        else
            log.Error(() => $"Attempted to enter tier ({_tierId}) with previous season id ({_seasonId}) or past time ({_seasonStartTime}).");
    }
}

/// <summary>Tells somebody who takes part which place they have.</summary>
public sealed class SetLeagueBucketSharedCommand : SharedCommand
{
    /// <summary>
    /// Filled by deserialization or by the constructor below, which refuses null.
    /// </summary>
    [JsonProperty] LeagueTierBucket _tierBucket = null!;
    [JsonProperty] int _tierPointLimit;

    public SetLeagueBucketSharedCommand() { }

    public SetLeagueBucketSharedCommand(LeagueTierBucket tierBucket, int tierPointLimit)
    {
        tierBucket.ThrowIfNull(nameof(tierBucket));
        (_tierBucket, _tierPointLimit) = (tierBucket, tierPointLimit);
    }

    public override void Execute(SharedCommandContext context)
    {
        // The receiving model must implement ILeagueHandler, or the cast throws. The leaderboard
        // service comes from the context and is passed along, not kept in the command.
        var handler = (ILeagueHandler)context.SharedModel;
        handler.SetLeagueBucket(_tierBucket, context.BroxContext.LeaderboardService);
        handler.SetCurrentTierPointLimit(_tierPointLimit);
    }
}

/// <summary>Lets the tier be found anew. Only a game service sends it.</summary>
public sealed class UpdateLeagueTierDiscoverableSharedCommand : SharedCommand
{
    /// <summary>
    /// Carries no data of its own; the tier works out the result from its state and the context.
    /// </summary>
    public override void Execute(SharedCommandContext context) => ((LeagueTierSharedModel)context.SharedModel).UpdateDiscoverable(context);
}

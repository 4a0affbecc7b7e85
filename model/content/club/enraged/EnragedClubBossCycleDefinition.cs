/*
 * Ties one enraged boss to a time window, a cooldown after it and a set of rewards, the boss and
 * the rewards being named by id. Construction checks nothing; the rules between the dates hold
 * only once ThrowIfInvalid has passed. Because the type is an IValidData,
 * ContentTables.SelfChecking yields these records from their container.
 */
namespace Corvel.Model.Ged.EnragedClubBoss;

/// <summary>When an enraged boss can be fought, and the pause that follows.</summary>
[ContentType("EnragedClubBossCycleDefinition", "Club", "{ContentType}", true)]
[TreatAsImmutable]
public sealed class EnragedClubBossCycleDefinition : IGameDataEntry, IValidData
{
    public EnragedClubBossCycleDefinition()
    {
    }

    public EnragedClubBossCycleDefinition(
        string id,
        string enragedClubBossDefinitionId,
        long startDate,
        long cooldownStartDate,
        long cooldownEndDate,
        string enragedClubBossCycleRewardsId)
    {
        Id = id;
        EnragedClubBossDefinitionId = enragedClubBossDefinitionId;
        StartDate = startDate;
        CooldownStartDate = cooldownStartDate;
        CooldownEndDate = cooldownEndDate;
        EnragedClubBossCycleRewardsId = enragedClubBossCycleRewardsId;
    }

    public string Id { get; init; } = null!;

    public string EnragedClubBossDefinitionId { get; init; } = null!;

    /// <summary>
    /// The range admits 0, but ThrowIfInvalid does not, so a date left unset is caught there.
    /// </summary>
    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long CooldownStartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long CooldownEndDate { get; init; }

    public string EnragedClubBossCycleRewardsId { get; init; } = null!;

    /// <summary>
    /// Stops at the first broken rule, so one run reports one problem.
    /// </summary>
    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrWhiteSpace(nameof(Id));
        EnragedClubBossDefinitionId.ThrowIfNullOrWhiteSpace(nameof(EnragedClubBossDefinitionId));
        StartDate.ThrowIfNotPositive(nameof(StartDate));
        // Equal and earlier dates are refused separately, which makes the order strict: 1000,
        // 2000, 3000 passes, while 1000, 1000, 3000 fails here. Neither cooldown date needs its
        // own check for being positive, since both must lie after a positive start.
        CooldownStartDate.ThrowIfEqual(StartDate, nameof(CooldownStartDate));
        CooldownStartDate.ThrowIfLessThan(StartDate, nameof(CooldownStartDate));
        CooldownEndDate.ThrowIfEqual(CooldownStartDate, nameof(CooldownEndDate));
        CooldownEndDate.ThrowIfLessThan(CooldownStartDate, nameof(CooldownEndDate));
        EnragedClubBossCycleRewardsId.ThrowIfNullOrWhiteSpace(nameof(EnragedClubBossCycleRewardsId));
    }
}

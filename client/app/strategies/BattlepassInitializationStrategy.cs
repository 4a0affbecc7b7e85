/*
 * Keeps the battle passes in step with time and logins. When the feature is enabled,
 * ExecuteStrategyAsync publishes this object as the change notifier, hands FollowPasses to the
 * daily round and listens for daily logins. FollowPasses updates the passes through commands and
 * works out the next moment to look at them, while a login only checks for premium rewards.
 * Subscribers are called after every FollowPasses, but after a login only if something was
 * unlocked.
 */
namespace Corvel;

/// <summary>Lets battle passes begin, start over and end in time, and opens their premium rewards to those who come every day.</summary>
public sealed class BattlepassInitializationStrategy : IStrategy, IEventRuleDefinition, IBattlepassChangeNotifier
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] ShopDataContainer _shopData = null!;
    [Inject] DailyRound _round = null!;

    Action? _onChange;

    /// <summary>When a pass begins, starts over or ends next. At the start of the game all are looked at.</summary>
    long _next;

    public string Id => nameof(BattlepassInitializationStrategy);

    public GameEvent RuleEvent => GameEvent.DailyLogin;

    public ReadOnlySet<string> RuleTags { get; } = new(new HashSet<string>());

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        if (!_player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.Battlepass)) return Task.CompletedTask;
        // Overwriting is allowed, so a notifier registered before is replaced instead of standing
        // in the way.
        _iocContainer.RegisterSingleton<IBattlepassChangeNotifier>(this, allowOverWrite: true);
        // Given as a function because FollowPasses sets a new _next on each run, and a plain value
        // would stay at the first one.
        _round.Add(() => _next, FollowPasses);
        _player.EventRuleBrokerModel.AddRuleListener(this, (_, _) => CheckRegularityAsync().Forget());
        return Task.CompletedTask;
    }

    public void SubscribeToChange(Action callback) => _onChange += callback;

    public void UnsubscribeFromChange(Action callback) => _onChange -= callback;

    void FollowPasses()
    {
        var (passes, inventory, resolver) = (_player.BattlepassModel, _player.MainInventory, _player.AvailabilityResolver);
        // Expired passes are cleaned before others are initialized, and recurring ones are reset
        // last. The check for premium rewards then sees the passes as these commands left them.
        _commandPipeline.ExecuteCommand(new CleanExpiredBattlepassesCommand(passes, inventory, _player.Inbox));
        _commandPipeline.ExecuteCommand(new InitializeBattlePassesCommand(passes, resolver));
        _commandPipeline.ExecuteCommand(new ResetRecurringBattlepassesCommand(passes, inventory, resolver, _player.Inbox));
        UnlockPremiumRewards();
        var now = _commandPipeline.Time;
        // Takes the earliest start, end or reset that is not past: with now at 100 and moments at
        // 40, 130 and 250 it is 130. With none left it is long.MaxValue; without that default, Min
        // would throw on the empty sequence.
        _next = _shopData.GetAllBattlepasses()
            .SelectMany(pass => new[] { pass.Definition.StartDate, pass.Definition.EndDate, passes.GetResetTimestamp(pass.Id) })
            .Where(moment => moment >= now)
            .DefaultIfEmpty(long.MaxValue)
            .Min();
        _onChange?.Invoke();
    }

    /// <summary>The login is still being noted when this is called.</summary>
    async Task CheckRegularityAsync()
    {
        await Loop.NextFrame();
        if (UnlockPremiumRewards()) _onChange?.Invoke();
    }

    bool UnlockPremiumRewards()
    {
        var (passes, logins) = (_player.BattlepassModel, _player.LoginModel);
        // A pass that requires 5 days is earned at a count of 5, not at 4, and only while it is
        // available and still locked. The list is fixed before the commands run, so that unlocking
        // cannot change the selection or the count returned below.
        var earned = _shopData.GetAllAvailableBattlepasses(_player.AvailabilityResolver, _commandPipeline.Time)
            .Where(pass => !passes.IsPremiumRewardUnlocked(pass.Id)
                && BattlepassHelper.GetCurrentRegularityCount(logins, passes, pass.Definition) >= pass.Definition.RequiredRegularityInDays)
            .ToList();
        foreach (var pass in earned) _commandPipeline.ExecuteCommand(new UnlockBattlepassPremiumRewardsCommand(passes, logins, pass.Id));
        // CheckRegularityAsync needs this to decide whether to notify; FollowPasses ignores it
        // because it notifies anyway.
        return earned.Count > 0;
    }
}

namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    const string GenericRewards = "GenericRewards";
    const string HeroesWon = "HeroesWon";

    [Inject(optional: true)]
    protected MetaVfxManager? Flights { get; private set; }

    [Inject(optional: true)]
    protected TooltipOverlayViewController? Tooltips { get; private set; }

    /// <summary>For small mishaps.</summary>
    [Inject(optional: true)]
    protected NotificationBehaviour? Toast { get; private set; }

    /// <summary>Hands out what waits for the player, as soon as nothing else is in the way.</summary>
    public Task CheckGenericRewardsAsync() => OpenByItselfAsync(
        QuietOrder.Rewards, GenericRewards, () => Player.Rewards is { Count: > 0 }, () => OpenPopupAsync(GenericRewards, Player));

    /// <summary>Whoever closed the game right after a victory has not seen yet who came with it. All others meet them when they leave the results.</summary>
    protected Task CheckHeroesWonAsync() => OpenByItselfAsync(
        QuietOrder.Rewards, HeroesWon, () => Player.HasHeroesToMeet && StateMachine.GetCurrentState()?.Id != "MissionResultsState", MeetHeroesWonAsync);

    /// <summary>Shows once who came with the last victory.</summary>
    protected async Task MeetHeroesWonAsync()
    {
        // After a start only those whom the player has know their names: the newest of each is the one who came.
        var heroes = Player.CurrentMission.Rewards!.ItemsOfType(ItemType.Character)
            .Select(won => Player.MainInventory.ItemsOfType(ItemType.Character).Where(own => own.DefinitionId == won.DefinitionId).MaxBy(own => own.RefId))
            .OfType<InventoryItem>().ToList();
        CommandPipeline.ExecuteCommand(new MarkAsSeenCommand(Player, Player.CurrentMission.HeroesWonId, SeenItemType.News, expirationDate: CommandPipeline.Time));
        await OpenPopupAsync(HeroesWon, new GachaResultsViewModel(heroes, IsNew));

        bool IsNew(InventoryItem hero) => Player.MainInventory.Characters.Count(other => other.DefinitionId == hero.DefinitionId) == 1;
    }

    /// <summary>Shows what several claims bring together, not what the first of them brought.</summary>
    protected async Task ShowGenericRewardsOfAsync(Action claims)
    {
        using (await QuietGate.Of(StateMachine).HoldAsync(StateMachine.GetCancellationToken())) claims();
        CheckGenericRewardsAsync().Forget();
    }

    /// <summary>Opens something that nobody has asked for in the next quiet moment, if it is still wanted then.</summary>
    public Task OpenByItselfAsync(QuietOrder place, string name, Func<bool> isStillWanted, Func<Task> open, CancellationToken? token = null) =>
        QuietGate.Of(StateMachine).OpenAsync(place, name, Flights, isStillWanted, open, token ?? StateMachine.GetCancellationToken());

    /// <summary>
    /// Claims rewards so that the player sees what comes in: it flies to the purses of the page, or "For You" shows the sum where
    /// one of them has no purse there.
    /// </summary>
    /// <param name="shown">The rewards are drawn below it.</param>
    protected void Collect(SceneObject shown, IEnumerable<ItemAmountDefinition> rewards, Action claim)
    {
        var paid = rewards.ToList();
        if (paid.TrueForAll(CanFly))
        {
            FlyRewards(shown);
            claim();
        }
        else
        {
            claim();
            OpenPopup("ShopRewards", new RewardViewModel(paid, CommandPipeline));
        }

        bool CanFly(ItemAmountDefinition reward) =>
            HasPurse(reward) && shown.AllInChildren<FlyingMovementBinding>().Exists(drawn => drawn.ItemDefinition == reward.DefinitionId);
    }

    /// <summary>Whether the page counts such things.</summary>
    protected bool HasPurse(ItemAmountDefinition reward) => FlyingMovementTarget.HasPurse(reward.DefinitionId, CommandPipeline.ContentManager!);

    /// <summary>Lets the rewards below an object fly to their purses. Call it before the claim.</summary>
    protected void FlyRewards(SceneObject root, Action? onFirst = null, Action? onLast = null)
    {
        if (Flights is { } flights)
            flights.SpawnFlyingMovement(root.AllInChildren<FlyingMovementBinding>(), "Default", CommandPipeline.ContentManager!, onFirst, onLast);
        else
        {
            onFirst?.Invoke();
            onLast?.Invoke();
        }
    }
}

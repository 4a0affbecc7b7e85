namespace Corvel.UI.Missions;

/// <summary>
/// What the end of a battle depends on its kind for: this is what holds for all. A kind that differs has a row in the table
/// and a file of its own, and may ask for services.
/// </summary>
public class BattleKind
{
    static readonly Dictionary<GameplayMode, Func<BattleKind>> Kinds = new()
    {
        [GameplayMode.Story] = () => new StoryBattle(),
        [GameplayMode.Lab] = () => new LabBattle(),
        [GameplayMode.ClubBoss] = () => new ClubBossBattle(),
    };

    [Inject]
    protected PlayerModel Player { get; private set; } = null!;

    /// <summary>The team that was there.</summary>
    public virtual string TeamKey => Player.CurrentMission.GameplayMode.ToString();

    public virtual long TotalDamage => Player.GetTotalDamageDoneToAllEnemies();

    /// <summary>The damage is what the battle was about; nobody wins or loses, and nothing is paid at once.</summary>
    public virtual bool CountsDamage => false;

    /// <summary>The damage is known.</summary>
    public virtual bool IsCounted => true;

    /// <summary>What was fought has gone meanwhile, and nobody counts the damage.</summary>
    public virtual bool CameTooLate => false;

    /// <summary>What the player has come closer to; shown below the rewards of a victory.</summary>
    public virtual BattleProgress? Progress => null;

    /// <summary>Carried out once after a victory, when its rewards are the player's.</summary>
    public virtual IModelCommand? Conclusion => null;

    /// <summary>The place from which a lost battle can be tried again; none where it cannot.</summary>
    public virtual string? RetryFrom => null;

    /// <summary>Makes the mission new for another try, unless its place does: with a result it cannot be fought.</summary>
    public virtual IModelCommand? Renewal => null;

    /// <summary>Where the player goes on.</summary>
    public virtual ChangeStateCommand Exit => new("", CommandStateChangeType.Exit);

    /// <summary>
    /// Makes what a victory brings the player's, at most once. It comes with the end of the battle, not with the screen that
    /// shows it: nobody loses it who leaves in between. The purse on the screen keeps its numbers until it is let go.
    /// </summary>
    public void Claim(CommandPipeline commandPipeline)
    {
        ResourcesHudViewController.OnScreen?.SuppressRebind = true;
        if (!Player.CurrentMission.IsClaimable) return;
        commandPipeline.ExecuteCommand(new ClaimCurrentMissionRewardsCommand(Player.CurrentMission, Player.MainInventory));
        if (Conclusion is { } conclusion) commandPipeline.ExecuteCommand(conclusion);
        OnClaimed();
    }

    protected virtual void OnClaimed()
    {
    }

    /// <summary>Tells when the results change while they are shown. Gives what ends that.</summary>
    public virtual Action Follow(Action onChanged) => static () => { };

    public static BattleKind Of(GameplayMode mode, IocContainer services)
    {
        var kind = Kinds.TryGetValue(mode, out var make) ? make() : new();
        services.Inject(kind);
        return kind;
    }
}

/// <summary>How many steps of a way are done, what it says, and what the last step brings.</summary>
public sealed record BattleProgress(int Done, int Length, string Text, InventoryItemCollection Trunk)
{
    public bool IsLast => Done == Length;
}

/*
 * Gathers the commands open to an automatic player. GetAvailableCommandVariations checks the
 * conditions shared by the derived contexts, and only then lets FillCommands add what each of them
 * offers.
 */
namespace Corvel.Battle;

/// <summary>Tells the tools that play on their own what a player could do in the battle now.</summary>
public abstract class BattleMonkeyCommandsContext : CommandContext, INotifyInjection
{
    static readonly string[] CoveringPopups = ["PauseMenu", "BattleGlossary"];

    [Inject] IReadOnlyBattleModel? _battleModel;

    /// <summary>Filled anew for each request.</summary>
    readonly List<IClientCommand> _reusedAvailableCommands = [];

    [NotCopied] public bool InputLocked { get; set; }

    [NotCopied] public bool BattleCompleted { get; set; }

    [NotCopied] public bool ManualTargetingEnabled { get; set; }

    public bool IsBlockedByPopup => Popups.Visible.Exists(popup => CoveringPopups.Contains(popup.ViewName));

    public override IEnumerable<IClientCommand?> GetAvailableCommandVariations()
    {
        // Cleared before the check, so a locked or finished battle gives an empty list and not the
        // commands of the last request.
        _reusedAvailableCommands.Clear();
        if (_battleModel is not null && !InputLocked && !BattleCompleted && !IsBlockedByPopup)
            FillCommands(_battleModel, _reusedAvailableCommands);
        // The same list goes out each time: the next request overwrites what an earlier caller
        // still holds.
        return _reusedAvailableCommands;
    }

    public virtual void OnDependencyInjectionCompleted()
    {
    }

    protected abstract void FillCommands(IReadOnlyBattleModel battleModel, List<IClientCommand> commands);
}

/*
 * Drives the upgrade popup: commands from the rows change the amounts in the view model, and Bind
 * then shows them. An upgrade runs as one timed sequence in UpgradeAsync: the chosen rows are
 * hidden, the effect plays, the command is executed, and the rebuilt rows are revealed. Since the
 * player's inventory can change during the waits, the view model is asked again just before the
 * command.
 */
namespace Corvel.UI.Character;

/// <summary>Needle and thread: other pieces and thread go into one, which gains a level.</summary>
public sealed class EquipmentUpgradePopupController : PopupController
{
    const string MaxLevelReachedTitleLocKey = "EquipmentUpgradePopup.MaxLevelReached.Title";
    const string MaxLevelReachedTextLocKey = "EquipmentUpgradePopup.MaxLevelReached.Text";
    const string RevealParameter = "Reveal";
    const int StacksInSight = 12;
    const double SecondsBetweenStacks = .02;

    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] IEventRuleBrokerModel _eventRuleBroker = null!;
    [Inject(optional: true)] NotificationBehaviour? _toast = null;

    /// <summary>Below it stands whatever can be taken apart.</summary>
    [Setting] SceneObject _content = null!;

    /// <summary>Shows while the piece is being sewn.</summary>
    [Setting] SceneObject _targetEffect = null!;

    EquipmentUpgradeViewModel _viewModel = null!;
    /// <summary>
    /// True from the start of UpgradeAsync to its finally block. Meanwhile choices, another
    /// upgrade, the disabled button and closing do nothing. The opening reveal does not set it, so
    /// the player can already choose then.
    /// </summary>
    bool _animationActive;

    public static MessagePopupData GetMaxLevelReached(ILocalizationProvider localization) =>
        new(localization.Get(MaxLevelReachedTitleLocKey), localization.Get(MaxLevelReachedTextLocKey));

    public override void InitializePopup()
    {
        _viewModel = (EquipmentUpgradeViewModel)DataContext!.ViewModelInstance!;
        RevealAtStartAsync().Forget();
    }

    public void OnIncreaseStack(EquipmentIncreaseStackClientCommand command) => Choose(command.Item!.TryToIncreaseStackUsage);

    public void OnDecreaseStack(EquipmentDecreaseStackClientCommand command) => Choose(command.Item!.TryToDecreaseStackUsage);

    public void OnAutoSelect(EquipmentAutoSelectClientCommand command) => Choose(_viewModel.AutoSelect);

    public Task OnUpgrade(UpgradeEquipmentClientCommand command) => _animationActive ? Task.CompletedTask : UpgradeAsync();

    public void OnPressDisabledUpgrade(PressDisabledUpgradeEquipmentClientCommand command)
    {
        if (_animationActive) return;
        // The level is asked first because CanAfford is also false when there is no next level,
        // and the player would be told of missing resources instead.
        if (_viewModel.IsMaxLevel) OpenPopup("MessagePopup", GetMaxLevelReached(_localization));
        else if (!_viewModel.CanAfford)
            OpenPopup("MessagePopup", new MessagePopupData(
                _localization.Get("EquipmentUpgradePopup.NotEnoughResources.Title"), _localization.Get("EquipmentUpgradePopup.NotEnoughResources.Text")));
        else _toast?.Show(_localization.Get("EquipmentUpgrade.Choose"));
    }

    public override void ClosePopup(object? result)
    {
        // The given result is dropped; whoever waits for the popup gets true.
        if (!_animationActive) base.ClosePopup(true);
    }

    void Choose(Action choose)
    {
        if (_animationActive) return;
        choose();
        DataContext!.Bind();
    }

    async Task UpgradeAsync()
    {
        _animationActive = true;
        try
        {
            await RevealAsync(FindStacks(selected: true), false);
            await Loop.Delay(600);
            _targetEffect.SetActive(true);
            await Loop.Delay(850);
            // Pieces may have been put on or spent during the delays, and then no command goes
            // out. Pieces travel as items and tokens as a bare count. This has to come before
            // RefreshStacks, which replaces the stacks and with them the choice.
            if (_viewModel.IsStillPossible)
                _commandPipeline.ExecuteCommand(new UpgradeEquipmentCommand(
                    _viewModel.TargetEquipment, _viewModel.GetSelectedItems(), (int)_viewModel.SelectedTokenCount, _player.MainInventory, _eventRuleBroker));
            // Done even when the command was skipped, so that the rows match the inventory again.
            _viewModel.RefreshStacks();
            DataContext!.Bind();
            await Loop.Delay(500);
            // Searches anew and without the filter, as nothing is selected after the refresh.
            await RevealAsync(FindStacks(selected: false), true);
        }
        finally
        {
            // The popup may be gone by now, so the effect is touched only while it lives. The flag
            // is released in either case, even after an exception; otherwise the popup could not
            // be closed.
            if (IsAlive) _targetEffect.SetActive(false);
            _animationActive = false;
        }
    }

    async Task RevealAtStartAsync()
    {
        await Loop.Delay(250);
        if (IsAlive) await RevealAsync(FindStacks(selected: false), true);
    }

    /// <summary>One shortly after the other, as far as they are seen: a full wardrobe keeps nobody waiting.</summary>
    static async Task RevealAsync(List<Animator> animators, bool isShown)
    {
        var start = Time.Now;
        // Row i waits until i times .02 seconds after the common start, capped at 12 steps: row 5
        // comes at 0.1, row 12 and those after it at 0.24. Measuring from one start keeps long
        // frames from adding up.
        for (var i = 0; i < animators.Count; i++)
        {
            while (Time.Now - start < Math.Min(i, StacksInSight) * SecondsBetweenStacks) await Loop.NextFrame();
            // A row can be destroyed while earlier ones are waited for.
            if (animators[i].IsAlive) animators[i].SetBool(RevealParameter, isShown);
        }
    }

    /// <summary>
    /// Without the filter it takes whatever data context below the content has an animator; with
    /// it, just stacks of which something is chosen.
    /// </summary>
    List<Animator> FindStacks(bool selected) =>
    [
        .. from context in _content.AllInChildren<DataContext>()
           where !selected || context.ViewModelInstance is EquipmentStackViewModel { SelectedAmount: > 0 }
           select context.Get<Animator>() into animator
           where animator is not null
           select animator,
    ];
}

namespace Corvel.UI.Character;

/// <summary>Asks once more before anybody leaves, and again when somebody rare does.</summary>
public sealed class ConfirmCharacterPromotionPopupController : PopupController
{
    const string TierWarning = "PromotionIngredientTierWarning";

    [Inject] ILocalizationProvider _localization = null!;

    public override void ClosePopup(object? result) => base.ClosePopup(result is true);

    public async Task OnCharacterPromotionConfirmed(ConfirmationClientCommand command)
    {
        if (IsPopupOpen(TierWarning)) return;
        var promotion = (CharacterPromotionViewModel)DataContext!.ViewModelInstance!;
        var rare = FindRareIngredient(promotion);
        if (rare is null || await OpenPopupAsync(TierWarning, new PromotionTierWarningViewModel(rare, _localization)) is true)
            ClosePopup(true);
    }

    /// <summary>Doubles go without a warning: nobody is lost with them.</summary>
    static InventoryItem? FindRareIngredient(CharacterPromotionViewModel promotion) =>
        promotion.RarityCostViewModels.All(cost => cost.IsSameCharacter) ? null : promotion.SelectedIngredients.FirstOrDefault(character => character.Tier == Tier.Mega);
}

/// <summary>Somebody who is hard to find would leave for good.</summary>
public sealed class PromotionTierWarningViewModel(InventoryItem ruleBreakingIngredient, ILocalizationProvider localization) : IViewModel
{
    public InventoryItem RuleBreakingIngredient { get; } = ruleBreakingIngredient;

    public string DescriptionText { get; } = localization.Get(
        "CharacterPromotion.TierWarning.Description", $"<color=#8500C5>{localization.Get($"Tier.{ruleBreakingIngredient.Tier}")}</color>");
}

/// <summary>Lists who would rise, and lets them. It closes with whether they did, once the game service knows of it too.</summary>
public sealed class AutoPromotionPopupController : PopupController
{
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;

    bool _isPromoted;

    public override void ClosePopup(object? result) => base.ClosePopup(_isPromoted);

    /// <summary>Whoever has made room cannot do so again: a second touch changes nothing.</summary>
    public async Task OnConfirmationClientCommand(ConfirmationClientCommand command)
    {
        var steps = ((AutoPromotionViewModel)DataContext!.ViewModelInstance!).GetPromotions();
        if (PopupClosing || !steps.CanBeExecutedWithCharacterPool(_player.MainInventory.Characters)) return;
        var executed = new TaskCompletionSource();
        _commandPipeline.ExecuteCommand(new RarityUpCharacterModelCommand(_player, [.. steps.Cast<RarityUpStep>()]), executed.SetResult);
        _isPromoted = true;
        await executed.Task;
        if (IsAlive) ClosePopup(true);
    }
}

/// <summary>Keeps each choice at once.</summary>
public sealed class AutoPromotionOptionsPopupController : PopupController
{
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;

    public void OnSelectAutoPromotionSetting(SelectAutoPromotionSettingClientCommand command)
    {
        _commandPipeline.ExecuteCommand(new SetAutoPromotionSettingCommand(_player, command.TierFilter!));
        DataContext!.Bind();
    }
}

/// <summary>Explains how heroes rise; each tier unfolds at a touch.</summary>
public sealed class PromotionInfoPopupController : PopupController
{
    PromotionInfoViewModel Info => (PromotionInfoViewModel)DataContext!.ViewModelInstance!;

    public void ToggleExpandGoodTier(ToggleGoodTierClientCommand command) => Toggle(Info.GoodTier);

    public void ToggleExpandAwesomeTier(ToggleAwesomeTierClientCommand command) => Toggle(Info.AwesomeTier);

    public void ToggleExpandUltraTier(ToggleUltraTierClientCommand command) => Toggle(Info.MegaTier);

    void Toggle(PromotionInfoTierViewModel tier)
    {
        tier.Toggle();
        DataContext!.Bind();
    }
}

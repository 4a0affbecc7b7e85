namespace Corvel.UI.Character;

/// <summary>Who gains a star, and who makes room for it.</summary>
public sealed class CharacterPromotionViewModel : IViewModel
{
    static readonly FactionColor[] Colors = [FactionColor.R, FactionColor.G, FactionColor.B, FactionColor.L, FactionColor.D];

    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] ILocalizationProvider _localization = null!;

    readonly List<PromotionCharacterInstanceViewModel> _ingredients = [];
    IReadOnlyList<PromotionCharacterInstanceViewModel> _everybody = [];
    IReadOnlyList<RarityCost>? _rarityCost;
    FactionColor _selectedColorFilter;

    public InventoryItem? TargetCharacter { get; private set; }

    /// <summary>Everybody, or one craft.</summary>
    public IReadOnlyList<PromotionCharacterInstanceViewModel> Roster =>
        HasColorFilter ? [.. _everybody.Where(card => card.Item.Faction == _selectedColorFilter)] : _everybody;

    /// <summary>In the order in which they were chosen.</summary>
    public IReadOnlyList<PromotionCharacterInstanceViewModel> Ingredients => _ingredients;

    public IEnumerable<InventoryItem> SelectedIngredients => _ingredients.Select(ingredient => ingredient.Item);

    /// <summary>The same heroes are here as when the page was filled.</summary>
    public bool IsUpToDate => _player.MainInventory.Characters.ToHashSet().SetEquals(_everybody.Select(card => card.Item));

    public bool HasColorFilter { get; private set; }

    public bool ShowsAll => !HasColorFilter;

    public IEnumerable<FactionViewModel> FactionColorViewModels => Colors.Select(color => new FactionViewModel(color, ColorIsSelected(color)));

    /// <summary>Heroes of the whole roster for whom somebody could make room.</summary>
    public int PromotableCount { get; private set; }

    /// <summary>Heroes who would rise if all doubles made room, as far as the player allows it.</summary>
    public int AutoPromotableCount { get; private set; }

    public bool ColorIsSelected(FactionColor color) => HasColorFilter && color == _selectedColorFilter;

    // --- What the screen says ---

    public bool TargetCharacterSelected => TargetCharacter is not null;

    public bool ShowsRoster => !TargetCharacterSelected && PromotableCount > 0;

    public bool NobodyCanRise => !TargetCharacterSelected && PromotableCount == 0;

    public bool CanPromote => FindObstacle() is null;

    public string AutoPromotionLabel => AutoPromotableCount == 0
        ? _localization.Get("CharacterPromotion.Button.All.None")
        : _localization.Get("CharacterPromotion.Button.All", AutoPromotableCount);

    /// <summary>Whom that button leaves out, or else how a hero rises.</summary>
    public string NextText => AutoPromotableCount > 0 && PromotableCount > AutoPromotableCount
        ? _localization.Get("CharacterPromotion.ByHand", PromotableCount - AutoPromotableCount)
        : _localization.Get("CharacterPromotion.InvalidTarget.Message");

    /// <summary>The target and all who could make room for it, chosen or not.</summary>
    public IEnumerable<PromotionCharacterInstanceViewModel> Candidates => TargetCharacter is not { } target || _rarityCost is null
        ? []
        : _everybody
            .Where(card => card.Item.Equals(target) || _rarityCost.Any(cost => cost.CanUpgradeAUsingB(target, card.Item)))
            .OrderByDescending(card => card.Item.Equals(target));

    /// <summary>One for each hero who has to make room, the chosen ones in the places that they fill.</summary>
    public IEnumerable<PromotionCostViewModel> RarityCostViewModels
    {
        get
        {
            if (TargetCharacter is not { } target || _rarityCost is null) yield break;
            var definition = _characterUpgradeProvider.GetDefinition(target.DefinitionId);
            List<InventoryItem> left = [.. SelectedIngredients];
            foreach (var cost in _rarityCost)
            {
                var ingredient = left.Find(character => cost.CanUpgradeAUsingB(target, character));
                if (ingredient is not null) left.Remove(ingredient);
                yield return new(cost, definition)
                {
                    Ingredient = ingredient,
                    Suggestion = ingredient is null ? FindSuggestion(cost, target) : null,
                    Text = ingredient is not null ? GetName(ingredient) : PromotionCostViewModel.Describe(cost, definition, _localization),
                };
            }
        }
    }

    /// <summary>What those who make room had learned.</summary>
    public IEnumerable<ItemAmountDefinition> WhatComesBack => SelectedIngredients
        .SelectMany(character => character.GetWhatLevelsGiveBack(_player, _characterUpgradeProvider))
        .GroupBy(cost => cost.DefinitionId)
        .Select(costs => costs.First() with { ItemAmount = costs.Sum(cost => cost.ItemAmount) });

    public bool SomethingComesBack => WhatComesBack.Any();

    /// <summary>The target as it was when the previews were made. Afterwards only they tell what has changed.</summary>
    public InventoryItem? PrePromotionCharacterPreview { get; private set; }

    public InventoryItem? PostPromotionCharacterPreview { get; private set; }

    public int PreviousMaxLevel => GetMaxLevel(PrePromotionCharacterPreview);

    public int NextMaxLevel => GetMaxLevel(PostPromotionCharacterPreview);

    /// <summary>On the long road a star changes nothing about it.</summary>
    public bool RaisesMaxLevel => NextMaxLevel > PreviousMaxLevel;

    public string ConfirmationText => TargetCharacter is not { } target
        ? ""
        : _localization.Get("CharacterPromotion.Confirm.Text", GetName(target));

    // --- The choice ---

    public void Initialize() => ClearState();

    public void ClearState()
    {
        DeselectTargetCharacter();
        CreateRoster();
    }

    public void SetColorFilter(FactionColor color) => (HasColorFilter, _selectedColorFilter) = (true, color);

    public void ClearColorFilter() => HasColorFilter = false;

    public void SelectTargetCharacter(InventoryItem character)
    {
        TargetCharacter = character;
        _rarityCost = [.. _characterUpgradeProvider.GetRarityDefinition(character.Rarity).RarityCost ?? []];
        UpdatePromotionPreviews();
    }

    public void DeselectTargetCharacter()
    {
        (TargetCharacter, _rarityCost) = (null, null);
        _ingredients.Clear();
    }

    public void AddIngredientCharacter(InventoryItem character) => _ingredients.Add(new(character, PromotionViewState.Highlighted));

    public void RemoveIngredientCharacter(InventoryItem character) => _ingredients.RemoveAll(ingredient => ingredient.Item.Equals(character));

    public bool HasIngredient(InventoryItem character) => _ingredients.Exists(ingredient => ingredient.Item.Equals(character));

    public bool IsAtMaxRarity(ICharacterItem? character) => character is not null && character.Rarity == _characterUpgradeProvider.GetMaxRarity(character.Tier);

    public bool CharacterCanBeUsedForUpgrade(InventoryItem character) =>
        TargetCharacter is { } target && !character.Equals(target) && !HasIngredient(character)
        && CheckRemainingCosts()!.Exists(cost => cost.CanUpgradeAUsingB(target, character));

    /// <summary>Shows the marks of the present choice.</summary>
    public void UpdateState()
    {
        var remaining = CheckRemainingCosts();
        foreach (var card in _everybody) card.UpdateState(CheckCharacterState(card.Item, remaining));
    }

    public void UpdatePromotionPreviews()
    {
        PrePromotionCharacterPreview = TargetCharacter?.CreatePromotedCopy(0, _characterUpgradeProvider);
        PostPromotionCharacterPreview = TargetCharacter?.CreatePromotedCopy(1, _characterUpgradeProvider);
    }

    /// <returns>What keeps the target from its star: the beginning of the keys of two texts, or nothing.</returns>
    public string? FindObstacle()
    {
        if (TargetCharacter is null) return "CharacterPromotion.InvalidTarget";
        return CheckRemainingCosts() is [] ? null : "CharacterPromotion.InvalidIngredients";
    }

    /// <returns>Why nobody is promoted by themselves, as above.</returns>
    public string? FindAutoPromotionObstacle()
    {
        if (!_player.IsFeatureUnlocked(FeatureUnlock.AutoPromotion)) return "Autopromotion.FeatureLocked";
        if (_player.AutoPromotionFilter.Count == 0) return "Autopromotion.OnlyManualPromotionEnabled";
        return _player.GetRequiredSingleton<IPromotionQueryService>().CanAutoPromote(character => _player.AutoPromotionFilter.Contains(character.Tier))
            ? null
            : "Autopromotion.NotAvailable";
    }

    public AutoPromotionViewModel CreateAutoPromotion() => new(
        _player.GetRequiredSingleton<IAutoPromotionManager>(), _player.MainInventory, _characterUpgradeProvider, _player.AutoPromotionFilter, _localization);

    /// <summary>Nobody who fights, as long as others would do; those who turn up often first, and of them who has learned least.</summary>
    InventoryItem? FindSuggestion(RarityCost cost, InventoryItem target) => _everybody
        .Select(card => card.Item)
        .Where(character => !character.Equals(target) && !HasIngredient(character) && cost.CanUpgradeAUsingB(target, character))
        .OrderBy(character => _player.TeamSelection.IsCharacterInBattleTeamWithScope(character, InventoryItemScope.Global))
        .ThenBy(character => character.Tier).ThenBy(character => character.Level)
        .FirstOrDefault();

    string GetName(InventoryItem character) => _localization.Get(character.DisplayNameKey!);

    /// <summary>The page is written before anybody is chosen, too, and must find a level that heroes can have.</summary>
    int GetMaxLevel(InventoryItem? character) => _characterUpgradeProvider.GetMaxLevel(character?.Rarity ?? Rarity.Good);

    void CreateRoster()
    {
        var promotable = _player.MainInventory.Characters.Where(CanBePromoted).ToHashSet();
        PromotableCount = PromotableHeroes.Count(_player, _characterUpgradeProvider);
        AutoPromotableCount = FindAutoPromotionObstacle() is null ? CreateAutoPromotion().AggregatedAutoPromotionEntries.Count : 0;
        _everybody =
        [
            .. _player.MainInventory.Characters
                .OrderByDescending(promotable.Contains)
                .ThenBy(IsAtMaxRarity)
                .ThenByDescending(character => character.Rarity)
                .ThenByDescending(character => character.Level)
                .ThenBy(character => character.DisplayNameKey, StringComparer.Ordinal)
                .Select(character => new PromotionCharacterInstanceViewModel((InventoryItem)character, PromotionViewState.Neutral, promotable.Contains(character))),
        ];
        UpdateState();
    }

    bool CanBePromoted(ICharacterItem character) => character.CanCharacterBePromotedLazy(_player.MainInventory, _characterUpgradeProvider);

    /// <summary>Each ingredient pays the first cost that takes it.</summary>
    List<RarityCost>? CheckRemainingCosts()
    {
        if (TargetCharacter is not { } target || _rarityCost is null) return null;
        List<RarityCost> remaining = [.. _rarityCost];
        foreach (var ingredient in SelectedIngredients)
        {
            var paid = remaining.FindIndex(cost => cost.CanUpgradeAUsingB(target, ingredient));
            if (paid < 0)
                throw new InvalidOperationException($"A character selected for ingredients in upgrading is not required for the upgrade: {ingredient}");
            remaining.RemoveAt(paid);
        }
        return remaining;
    }

    PromotionViewState CheckCharacterState(InventoryItem character, List<RarityCost>? remaining)
    {
        if (TargetCharacter is not { } target || remaining is null)
            return IsAtMaxRarity(character) ? PromotionViewState.MaxRarity : PromotionViewState.Neutral;
        if (character.Equals(target)) return PromotionViewState.Target;
        if (HasIngredient(character)) return PromotionViewState.Ingredient;
        if (remaining.Count == 0) return PromotionViewState.Locked;
        if (remaining.Exists(cost => cost.CanUpgradeAUsingB(target, character))) return PromotionViewState.Neutral;
        return IsAtMaxRarity(character) ? PromotionViewState.MaxRarity : PromotionViewState.Locked;
    }
}

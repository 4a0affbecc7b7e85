namespace Corvel.UI;

/// <summary>Who may leave, who has been chosen, and what they leave behind.</summary>
public sealed class ScrapViewModel : IViewModel
{
    readonly PlayerModel _player;
    readonly ILocalizationProvider _localization;
    readonly ItemScrapper _scrapper;
    readonly IReadOnlyList<ScrapFilter> _filters;

    /// <summary>In the order in which they were chosen.</summary>
    readonly List<InventoryItem> _selected = [];
    ScrapFilter _currentFilter;

    public ScrapViewModel(PlayerModel player, IContentManager contentManager, ILocalizationProvider localization)
    {
        (_player, _localization) = (player, localization);
        _scrapper = new(player.MainInventory, player.TeamSelection, contentManager, modelManager: null);
        _filters = [.. _scrapper.GetScrappableRaritiesForTiers().Select(tier => new ScrapFilter(tier.Key, tier.Value))];
        _currentFilter = _filters[0];
    }

    public Tier Tier => _currentFilter.Tier;

    public IEnumerable<TabViewModel> Tabs => _filters.Select(filter => new TabViewModel(filter, $"Tier.{filter.Tier}", filter == _currentFilter));

    public IEnumerable<InventoryItem> ScrapViewCharacters => _player.MainInventory.Characters
        .Where(character => IsInFilter(character) && CanScrap((InventoryItem)character))
        .SortRoster().Cast<InventoryItem>();

    /// <summary>The same, with a mark on those who have been chosen.</summary>
    public IEnumerable<PromotionCharacterInstanceViewModel> Cards =>
        ScrapViewCharacters.Select(character => new PromotionCharacterInstanceViewModel(character, IsSelected(character) ? PromotionViewState.Ingredient : PromotionViewState.Neutral));

    public IReadOnlyList<InventoryItem> SelectedCharacters => _selected;

    public bool AreCharactersSelected => _selected.Count > 0;

    /// <summary>Nothing for nobody.</summary>
    public string SelectedCount => AreCharactersSelected ? $"{_selected.Count}" : "";

    /// <summary>Only those who turn up often may go all at once.</summary>
    public bool CanSelectAll => Tier == Tier.Cool && !AreCharactersSelected && ScrapViewCharacters.Any();

    public bool CanScrapSelectedCharacters => _scrapper.CanScrapCharacters(_selected);

    /// <summary>What the chosen ones leave behind, with what their levels had cost.</summary>
    public IEnumerable<ItemAmountDefinition> Rewards
    {
        get
        {
            if (!AreCharactersSelected) return [];
            var rewards = new InventoryItemCollection();
            rewards.CommitTransaction(_scrapper.GetScrapRewards(_selected, resetLevelResources: _player.BrenmoorHeroModel is not { IsOnBrenmoorHeroTrack: true }));
            return rewards.Entries.Select(item => new ItemAmountDefinition(item.DefinitionId, item.ItemType, item.Amount, Rarity.None, ItemAmountDefinition.UnspecifiedLevel));
        }
    }

    public string ConfirmationText => _localization.Get("Scrap.Confirm.Text", string.Join(", ", _selected
        .CountBy(character => _localization.Get(character.DisplayNameKey!))
        .Select(hero => hero.Value == 1 ? hero.Key : $"{hero.Key} ({hero.Value})")));

    /// <summary>What they call back from the door. Several wave.</summary>
    public string? LastWords { get; private set; }

    public bool SomebodyIsLeaving => LastWords is not null;

    public bool IsInFilter(ICharacterItem character) => character.Tier == Tier && _currentFilter.Rarities.Contains(character.Rarity);

    public bool IsSelected(InventoryItem character) => _selected.Contains(character);

    public void TrySelectCharacter(InventoryItem character)
    {
        if (!IsSelected(character) && CanScrap(character)) _selected.Add(character);
    }

    public void TryDeselectCharacter(InventoryItem character) => _selected.Remove(character);

    public void ClearAllSelected() => _selected.Clear();

    public void ReplaceFilter(ScrapFilter filter)
    {
        ClearAllSelected();
        _currentFilter = filter;
    }

    public void SayFarewell() =>
        LastWords = _localization.Get(_selected.DistinctBy(character => character.DefinitionId).Count() == 1 ? $"Scrap.Farewell.{_selected[0].DefinitionId}" : "Scrap.Done");

    public void ForgetFarewell() => LastWords = null;

    bool CanScrap(InventoryItem character) => _scrapper.CanScrapCharacters([character]);
}

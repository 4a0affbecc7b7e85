namespace Corvel.UI.Meta;

using System.ComponentModel;

/// <summary>Who came at the last call. They belong to the player already; the cards only tell it.</summary>
public sealed class GachaResultsViewModel(IReadOnlyList<InventoryItem> items, Func<InventoryItem, bool> isNew) : IViewModel, INotifyPropertyChanged
{
    public event PropertyChangedEventHandler? PropertyChanged;

    public IReadOnlyList<GachaResultItemViewModel> RewardItems { get; } = [.. items.Select(item => new GachaResultItemViewModel(item, isNew(item)))];

    public bool HasReward => RewardItems.Count > 0;

    public bool AreSeveral => RewardItems.Count > 1;

    /// <summary>Who came without anybody else, and gets all the room there is.</summary>
    public GachaResultItemViewModel? Alone => RewardItems is [var only] ? only : null;

    public string TitleKey => AreSeveral ? "GachaView.Cards.Title" : "GachaView.Results.Title";

    /// <summary>How many cards still lie face down.</summary>
    public int HiddenCount => RewardItems.Count(item => !item.IsRevealed);

    public bool HasCardsToTurn => AreSeveral && HiddenCount > 0;

    /// <summary>Of two alike, whoever turns over first is the new one.</summary>
    public void Reveal(GachaResultItemViewModel item)
    {
        if (RewardItems.FirstOrDefault(other => other is { IsNew: true, IsRevealed: false } && other.Item.DefinitionId == item.Item.DefinitionId) is { } first)
            (first.IsNew, item.IsNew) = (false, true);
        item.IsRevealed = true;
        PropertyChanged?.Invoke(this, new(nameof(HiddenCount)));
    }
}

public sealed class GachaResultItemViewModel(InventoryItem item, bool isNew) : IViewModel, INotifyPropertyChanged
{
    public event PropertyChangedEventHandler? PropertyChanged;

    public InventoryItem Item { get; } = item;

    /// <summary>The player has never had this hero before.</summary>
    public bool IsNew
    {
        get;
        set
        {
            field = value;
            PropertyChanged?.Invoke(this, new(nameof(IsNew)));
        }
    } = isNew;

    /// <summary>From 1 to 3, by how rare the hero is.</summary>
    public int RevealLevel => Math.Clamp((int)Item.Rarity, 1, 3);

    public bool IsRevealed { get; set; }

    public string BackPath => $"interface/CardBack-{Item.Tier}";

    public string TierKey => $"Tier.{Item.Tier}";

    public long Power => (long)Item.Power;

    /// <summary>The light at the edge.</summary>
    public Color Light => Gem with { A = RevealLevel switch { 1 => 0, 2 => .55f, _ => .75f } };

    /// <summary>The light behind a card that lies alone.</summary>
    public string GlowPath => $"interface/PortraitBack-{RevealLevel switch { 1 => "Tide", 2 => "Dawn", _ => "Ember" }}";

    /// <summary>The colour of those who are as rare.</summary>
    public Color Gem => RevealLevel switch
    {
        1 => new(.36f, .82f, .86f),
        2 => new(1, .68f, .2f),
        _ => new(1, .36f, .36f),
    };
}

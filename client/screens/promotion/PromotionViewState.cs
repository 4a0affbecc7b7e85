namespace Corvel.UI.Character;

/// <summary>The mark on a hero's card while one of them is promoted.</summary>
public enum PromotionViewState
{
    /// <summary>Can be chosen.</summary>
    Neutral = 0,

    /// <summary>Gains the star.</summary>
    Target = 1,

    /// <summary>Makes room.</summary>
    Ingredient = 2,

    /// <summary>Of no use for the present choice.</summary>
    Locked = 3,

    /// <summary>Has every star already.</summary>
    MaxRarity = 4,
    Highlighted = 5,
}

/// <summary>A hero of the roster, as the choice for a promotion sees them.</summary>
public sealed class PromotionCharacterInstanceViewModel(InventoryItem item, PromotionViewState state, bool canRise = false) : IViewModel
{
    /// <summary>There is somebody who could make room, and the hero does not do so for another.</summary>
    public bool CanRise => canRise && State != PromotionViewState.Ingredient;

    public InventoryItem Item { get; } = item;

    public PromotionViewState State { get; private set; } = state;

    public void UpdateState(PromotionViewState next) => State = next;
}

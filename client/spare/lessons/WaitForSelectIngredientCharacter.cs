namespace Corvel.Tutorial;

/// <summary>Waits until the player lets a certain hero make room for the one who is to gain a star.</summary>
public sealed class WaitForSelectIngredientCharacter : WaitForSelectCharacter
{
    static CharacterPromotionViewModel? Promotion => World.Find<CharacterPromotionViewController>()?.DataContext?.ViewModelInstance as CharacterPromotionViewModel;

    protected override bool IsWanted(InventoryItem hero) => Promotion?.CharacterCanBeUsedForUpgrade(hero) == true;
}

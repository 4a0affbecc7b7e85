namespace Corvel.UI;

/// <summary>Abilities that are explained at length.</summary>
public sealed record AbilityPopupViewModel(IEnumerable<AbilityUnlockViewModel> Abilities) : IViewModel;

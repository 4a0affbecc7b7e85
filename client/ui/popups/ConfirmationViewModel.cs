namespace Corvel.UI;

/// <summary>A question with two answers, as keys of its texts.</summary>
public record ConfirmationViewModel(
    string TitleLocalizationId, string MessageLocalizationId, string ConfirmButtonLocalizationId, string CancelButtonLocalizationId) : IViewModel;

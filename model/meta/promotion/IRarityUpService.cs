namespace Corvel.Model.Characters.Promotion;

/// <summary>Carries promotions out.</summary>
public interface IRarityUpService
{
    void IncreaseCharacterRarity(IRarityUpStep targetAndCost);

    void SetupInventoryForAnalytics();

    void SendMassPromotionSettingsAnalytics();

    void MergeInventoryItems();

    /// <summary>Goes through all steps on copies and throws at the first that cannot be done, with nothing changed.</summary>
    void ThrowIfImpossible(IEnumerable<IRarityUpStep> steps);
}

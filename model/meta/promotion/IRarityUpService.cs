namespace Corvel.Model.Characters.Promotion;

/// <summary>Carries promotions out.</summary>
public interface IRarityUpService
{
    void IncreaseCharacterRarity(IRarityUpStep targetAndCost);

    void SetupInventoryForAnalytics();

    void SendMassPromotionSettingsAnalytics();

    void MergeInventoryItems();
}

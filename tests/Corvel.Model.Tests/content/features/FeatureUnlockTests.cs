/*
 * Guards the numeric values of FeatureUnlock and the two ways to look up its records, by enum
 * value or by record Id.
 */
namespace Corvel.Model.Tests.Content;

public sealed class FeatureUnlockTests
{
    /// <summary>
    /// Inserting, removing or reordering a member would shift the numbers, so the count and three
    /// values spread over the enum are pinned.
    /// </summary>
    [Fact]
    public void SavedNumbersKeepTheirFeature()
    {
        Assert.Equal(73, Enum.GetValues<FeatureUnlock>().Length);
        Assert.Equal(
            (36, 38, 73),
            ((int)FeatureUnlock.CharacterLevelReset, (int)FeatureUnlock.GachaPity, (int)FeatureUnlock.ShopRotation));
    }

    [Fact]
    public void AFeatureIsFoundByItselfOrByTheIdOfItsRecord()
    {
        var features = new FeatureUnlockProvider(ContentReader.Read<FeatureUnlockContainer>(
            "{'FeatureUnlockDefinition': [{'Id': 'Pity', 'Feature': 'GachaPity', 'Requirement': 'true'}]}"));

        Assert.Same(features.GetDefinition("Pity"), features.GetDefinition(FeatureUnlock.GachaPity));
        Assert.True(features.GetDefinition("Pity").HasAvailabilityRule);
        // The text lookup knows record Ids, not feature names, so 'GachaPity' fails although that
        // feature has a record.
        Assert.Throws<KeyNotFoundException>(() => features.GetDefinition("GachaPity"));
        Assert.Throws<KeyNotFoundException>(() => features.GetDefinition(FeatureUnlock.Lab));
    }
}

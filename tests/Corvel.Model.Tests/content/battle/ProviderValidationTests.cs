/*
 * Checks that Validate refuses a whole document, either because a required list is missing or
 * because its records are faulty. A missing list is logged and then thrown, so those tests look at
 * both the exception and the log.
 */
namespace Corvel.Model.Tests.Content;

public sealed class ProviderValidationTests
{
    readonly FakeLog log = new();

    [Fact]
    public void ADocumentWithoutOneOfItsListsIsRefusedByName()
    {
        IContentProvider characters = new CharacterProvider(ContentReader.Read<CharacterContainer>(
            "{'CharacterDefinition': [{'Id': 'Hero_A'}], 'CharacterRarityDefinition': [{'Id': 'Good', 'Rarity': 'Good'}]}"));

        Assert.ThrowsAny<ArgumentException>(() => characters.Validate("Characters", log));
        // The error names the field that holds the list, not the key used in the JSON.
        Assert.Contains("Missing _tierDefinitions.", Assert.Single(log.Errors));
    }

    [Fact]
    public void AMissingListOfRecordsThatCheckNothingIsNoFault()
    {
        IContentProvider gameData = ContentReader.Read<GameDataContainer>("{'CurrencyDefinition': [], 'ClubBossDefinition': []}");

        Assert.ThrowsAny<ArgumentException>(() => gameData.Validate("Game", log));
        Assert.Contains("Missing _gachaDefinitions.", Assert.Single(log.Errors));
        // The document does contain this list, yet it is kept out of the collections, so
        // validation does not ask for it.
        Assert.DoesNotContain("_clubBossDefinitions", gameData.GetDataEntryCollections().Keys);
    }

    [Fact]
    public void ADocumentWithAFaultyRecordIsRefused()
    {
        IContentProvider battles = new BattleDataProvider(ContentReader.Read<BattleDataContainer>(
            "{'BattleLevelDefinition': [{'Id': 'L1'}, {'Id': 'L2'}]}"));

        var faults = Assert.Throws<AggregateException>(() => battles.Validate("Battles", log)).InnerExceptions;
        // Rows was not given and counts as 0; that check speaks before the one for the missing
        // waves.
        Assert.All(faults, fault => Assert.StartsWith("Rows 0 is not positive.", fault.Message));
    }
}

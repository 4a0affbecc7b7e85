/*
 * Follows raw documents through the content manager: consuming stores the bytes, and the first
 * read parses, merges, patches and builds them. The patch document has to be consumed before the
 * others, even when it is empty. Each test gets its own manager and log, because xUnit creates a
 * new instance of the class per test. DeserializeAndMerge is called directly where the container
 * itself is of interest.
 */
namespace Corvel.Model.Tests.Content;

using System.Text;

public sealed class DocumentLoadingTests
{
    readonly FakeLog log = new();
    readonly ContentManager content;

    public DocumentLoadingTests() => content = new(GameContentDefinitionProvider.ProvideContentDefinitions(log), null);

    /// <summary>
    /// The second object replaces OvenHeat 1 with 200, and the patch multiplies the merged value by
    /// 1.5 to get 300. Shelves does not match 'Oven*' and stays 3.
    /// </summary>
    [Fact]
    public void ADocumentIsMergedPatchedAndBuiltOnceWhenItIsFirstRead()
    {
        Consume("DataPatch[]", "DataPatch", """{"TargetType":"ConfigDefinition","MultipleValues":",LongValue,Oven*,M,1.5"}""");
        Consume("JsonConfigData", "JsonConfigData", """
            {"ConfigDefinition":[{"Id":"OvenHeat","LongValue":1},{"Id":"Shelves","LongValue":3}]}
            {"ConfigDefinition":[{"Id":"OvenHeat","LongValue":200}]}
            """);
        // Still empty after consuming, since the work waits for the first read. The single entry
        // at the end shows that the second read did not build again.
        Assert.Empty(log.Entries);
        var config = content.GetConfigProvider();
        Assert.Equal((300, 3), (config.GetConfig<long>("OvenHeat"), config.GetConfig<long>("Shelves")));
        Assert.Same(config, content.GetConfigProvider());
        Assert.Single(log.Entries);
    }

    /// <summary>
    /// A patched text goes through the same reading as one from the document, so '!' turns Cat into
    /// a prohibited tag. The old tag Mouse is gone, as the value is replaced whole.
    /// </summary>
    [Fact]
    public void APatchCanAskForOtherDeedsInAQuest()
    {
        Consume("DataPatch[]", "DataPatch", """{"TargetType":"AdventureQuestDefinition","IdSelector":"Rats","Field":"RuleTags","AbsoluteNewValue":"Rat,!Cat"}""");
        var quest = GameContentDefinitionProvider.DeserializeAndMerge<AdventureDataContainer>(
            """{"AdventureQuestDefinition":[{"Id":"Rats","RuleTags":"Mouse"}]}"""u8.ToArray(), content).QuestDefinitions.Get("Rats", "");
        Assert.Equal(("Rat", "Cat"), (Assert.Single(quest.Tags.RequiredTags), Assert.Single(quest.Tags.ProhibitedTags)));
    }

    /// <summary>
    /// The values fail in different ways: text for a number, a null deep inside a nested list, and
    /// JSON that breaks off. The message names the record that was hit, Cellar, and not the pattern
    /// 'Cell*', so a wide pattern can still be traced to one record.
    /// </summary>
    [Theory]
    [InlineData("Rows", "many")]
    [InlineData("EnemyWaveDefinitions", "[{'WaveEnemyLayoutDefinitions': [{'Id': 'Rat', 'Level': null}]}]")]
    [InlineData("EnemyWaveDefinitions", "[{")]
    public void APatchThatCannotBeReadSaysWhichItIs(string field, string value)
    {
        Consume("DataPatch[]", "DataPatch", $$"""{"TargetType":"BattleLevelDefinition","IdSelector":"Cell*","Field":"{{field}}","AbsoluteNewValue":"{{value}}"}""");
        var failure = Assert.Throws<InvalidOperationException>(() => GameContentDefinitionProvider.DeserializeAndMerge<BattleDataContainer>(
            """{"BattleLevelDefinition":[{"Id":"Cellar"}]}"""u8.ToArray(), content));
        Assert.StartsWith($"The data patch for {field} of BattleLevelDefinition Cellar cannot be applied: ", failure.Message);
    }

    [Fact]
    public void PatchesComeFirstEvenWhenThereAreNone()
    {
        const string config = """{"ConfigDefinition":[{"Id":"Shelves","LongValue":3}]}""";
        // The refusal leaves no trace: the same document is accepted once the patches are in.
        Assert.Throws<InvalidOperationException>(() => Consume("JsonConfigData", "JsonConfigData", config));
        Consume("DataPatch[]", "DataPatch", "");
        Consume("JsonConfigData", "JsonConfigData", config);
        Assert.Equal(3, content.GetConfigProvider().GetConfig<long>("Shelves"));
    }

    /// <summary>
    /// A failed build is remembered, so both reads throw the very same exception object and the log
    /// holds one error.
    /// </summary>
    [Fact]
    public void AFaultyDocumentFailsEveryReaderWithTheSameReason()
    {
        Consume("DataPatch[]", "DataPatch", "");
        Consume("JsonConfigData", "JsonConfigData", """{"ConfigDefinition":[]}""");
        // Broken JSON passes here because nothing is parsed until the provider is read.
        Consume("JsonEnemyData", "JsonEnemyData", """{"EnemyDefinition":[""");
        Assert.Same(Assert.ThrowsAny<Exception>(content.GetConfigProvider), Assert.ThrowsAny<Exception>(content.GetConfigProvider));
        // Checked before the enemy provider is read, so the one error can only belong to the
        // config document.
        Assert.Contains("Missing _definitions.", Assert.Single(log.Errors));
        Assert.ThrowsAny<Exception>(content.GetEnemyProvider);
    }

    void Consume(string type, string path, string document) => content.ConsumeContent(Encoding.UTF8.GetBytes(document), type, path);
}

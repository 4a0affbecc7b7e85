/*
 * Checks how hero and enemy records are read, which tags and abilities they answer with, and which
 * faulty values validation refuses. Hero and Enemy are valid records; AssertFault lays one small
 * change over them, so a refusal can only come from that change. Two further tests cover a cost
 * list stored as text and the words that items offer for loot categories.
 */
namespace Corvel.Model.Tests.Content;

using Newtonsoft.Json.Linq;

public sealed class FighterDefinitionTests
{
    /// <summary>
    /// The tags are untidy on purpose: the reader turns \n into a line break, and the blanks around
    /// each tag have to disappear.
    /// </summary>
    const string Hero = """
        {'Id': 'Hero_A', 'ArtAssetId': 'A', 'PortraitName': 'A', 'Tier': 'Cool', 'Faction': 'G', 'BaseHealth': 10, 'BaseAttack': 5,
         'MaxMana': 3, 'CriticalChance': 0.25, 'ActivatedAbilityName': 'Spark', 'Reactive2AbilityName': 'Ward', 'Tags': ' a, b\n,c'}
        """;

    /// <summary>
    /// The two blanks in 'Boss  Big' must not produce an empty tag. Enemy tags are parted by
    /// blanks, hero tags by commas.
    /// </summary>
    const string Enemy = """
        {'Id': 'Enemy_Ox', 'Faction': 'R', 'Health': 12.5, 'Attack': 3, 'Width': 2, 'Height': 1, 'ActionTimer': 2,
         'BasicAbilityName': 'Kick', 'VariantName': '', 'Tags': 'Boss  Big'}
        """;

    [Fact]
    public void AHeroAnswersToItsTagsTierColourAndId()
    {
        var hero = ContentReader.Read<CharacterDefinition>(Hero);

        hero.ThrowIfInvalid();
        // Tier, faction and id follow the written tags, so a search by tag finds them too. An
        // enemy adds its id but not its faction.
        Assert.Equal(["a", "b", "c", "Cool", "G", "Hero_A"], hero.Tags);
        // Slots without an ability name get no entry at all.
        Assert.Equal([SlotId.Activated, SlotId.Reactive2], hero.OwnedAbilityNames.Keys);
        Assert.Equal(0.25, hero.CriticalChance);
    }

    [Fact]
    public void AnEnemyAnswersToItsTagsAndId()
    {
        var enemy = ContentReader.Read<EnemyDefinition>(Enemy);

        enemy.ThrowIfInvalid();
        Assert.Equal(["Boss", "Big", "Enemy_Ox"], enemy.Tags);
        Assert.Equal("Kick", enemy.OwnedAbilityNames[SlotId.Basic]);
        Assert.Equal(12.5, enemy.Health);
    }

    /// <summary>
    /// Tier 4 can be read although the enum has no such value, so validation has to catch it. The
    /// named value None passes.
    /// </summary>
    [Theory]
    [InlineData("'Tier': 4", "Tier 4 is not defined in Corvel.Model.Ged.Tier enum.CharacterDefinition Hero_A")]
    [InlineData("'MaxMana': 0", "MaxMana 0 is not positive.CharacterDefinition Hero_A")]
    [InlineData("'CriticalChance': -1", "CriticalChance -1.000 can't be negative. CharacterDefinition Hero_A")]
    [InlineData("'ActivatedAbilityName': ''", "CharacterDefinition Hero_A (Parameter 'ActivatedAbilityName')")]
    [InlineData("'Tier': 'None'", null)]
    public void AFaultyHeroIsRefused(string change, string? message) => AssertFault<CharacterDefinition>(Hero, change, message);

    /// <summary>
    /// Two pairs must agree: ActionTimer above 0 with a Basic ability, and MaxMana above 0 with an
    /// Activated one. Enemy has ActionTimer 2 and Kick, so clearing one of them is a fault and
    /// clearing both is not.
    /// </summary>
    [Theory]
    [InlineData("'Attack': 0", "EnemyDefinition.Attack of Enemy_Ox 0.000 is not positive. ")]
    [InlineData("'ActionTimer': 0", "Enemy Enemy_Ox has ability for slot Basic, but is not set to be able to attack (ActionTimer <= 0).")]
    [InlineData("'ActionTimer': 0, 'BasicAbilityName': ''", null)]
    [InlineData("'BasicAbilityName': ''",
        "Enemy Enemy_Ox is set to be able to attack (ActionTimer > 0), but has no ability for slot Basic. (Parameter 'BasicAbilityName')")]
    [InlineData("'ActivatedAbilityName': 'Roar'",
        "Enemy Enemy_Ox has ability for slot Activated, but is not set to have mana (MaxMana <= 0).")]
    [InlineData("'MaxMana': 2",
        "Enemy Enemy_Ox is set to have mana (MaxMana > 0), but has no ability for slot Activated. (Parameter 'ActivatedAbilityName')")]
    public void AFaultyEnemyIsRefused(string change, string? message) => AssertFault<EnemyDefinition>(Enemy, change, message);

    [Fact]
    public void APromotionCostMayStandInsideAText()
    {
        var rarity = ContentReader.Read<CharacterRarityDefinition>(
            """{'Id': 'Good', 'RarityCost': '[{"SameCharacter": true, "Cost": "Good"}]'}""");
        Assert.Equal([new RarityCost(true, Rarity.Good)], rarity.RarityCost);
    }

    [Fact]
    public void OnlyCategoriesThatFitAKindOfItemGiveAWord()
    {
        var hero = ContentReader.Read<CharacterDefinition>(Hero);
        var helmet = new EquipmentItemDefinition { Rarity = Rarity.Rad, Faction = FactionColor.B };

        Assert.Equal(["Character", "Cool", null, "G"], Words(hero));
        Assert.Equal(["Equipment", null, "Rad", "B"], Words(helmet));
    }

    /// <summary>
    /// A category that does not fit keeps its place as null, so the expected lists follow the order
    /// of the enum values.
    /// </summary>
    static IEnumerable<string?> Words(ILootDroppable item) => Enum.GetValues<LootDropCategoryType>()
        .Select(category => item.TryGetLootDropValue(category, out var word) ? word : null);

    static void AssertFault<T>(string json, string change, string? message) where T : IValidData
    {
        // Merge replaces a member that exists and adds one that does not, such as MaxMana for the
        // enemy.
        var changed = JObject.Parse(json);
        changed.Merge(JObject.Parse($"{{{change}}}"));
        var fault = Record.Exception(ContentReader.Read<T>(changed.ToString()).ThrowIfInvalid);
        if (message is null)
            Assert.Null(fault);
        else
            Assert.Contains(message, Assert.IsAssignableFrom<ArgumentException>(fault).Message);
    }
}

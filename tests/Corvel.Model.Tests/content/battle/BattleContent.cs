/*
 * Builds the character and enemy providers that battle tests calculate with, out of short JSON
 * texts. A test chooses how many levels exist, the factor that each level row carries for both
 * attack and health, and the rarity or extension rows. Heroes, enemies and tiers are fixed here,
 * and expected figures in the tests rest on them.
 */
namespace Corvel.Model.Tests.Content;

using System.Globalization;

/// <summary>Small documents about fighters, with the same factor at every level.</summary>
static class BattleContent
{
    public const string Ox = "{'Id': 'Enemy_Ox', 'Health': 20, 'Attack': 10, 'Width': 1, 'Height': 1, 'VariantName': '', 'Tags': 'Big Slow'}";

    /// <summary>
    /// Hero_B has the only release record, and its tier Mega has no tier record, so tests of tier
    /// limits need Hero_A or Hero_C. The factor is pasted in as text, so "3.0" reaches the reader
    /// as the test wrote it.
    /// </summary>
    public static CharacterProvider Characters(int levels, string levelFactor, string rarities) => new(
        ContentReader.Read<CharacterContainer>($$"""
            {'CharacterDefinition': [{'Id': 'Hero_A', 'Tier': 'Cool'}, {'Id': 'Hero_B', 'Tier': 'Mega'}, {'Id': 'Hero_C', 'Tier': 'Cool'}],
             'CharacterTierDefinition': [{'Tier': 'Cool', 'StartingRarity': 'Great', 'MaxRarity': 'RadPlus'}],
             'CharacterLevelDefinition': {{Levels(levels, levelFactor)}},
             'CharacterRarityDefinition': [{{rarities}}],
             'CharacterReleaseDefinition': [{'Id': 'Hero_B', 'ReleaseDate': 2000}]}
            """));

    public static EnemyProvider Enemies(int levels, string levelFactor, string extensions = "") => new(
        ContentReader.Read<EnemyContainer>($$"""
            {'EnemyDefinition': [{{Ox}}, {'Id': 'Enemy_Hen', 'Tags': 'Slow'}],
             'EnemyRarityDefinition': [{'Id': 'Good', 'Rarity': 'Good', 'AttackMultiplier': 1, 'HealthMultiplier': 1},
                                       {'Id': 'Great', 'Rarity': 'Great', 'AttackMultiplier': 1.2, 'HealthMultiplier': 1.2}],
             'EnemyLevelDefinition': {{Levels(levels, levelFactor)}},
             'EnemyLevelExtensionDefinition': [{{extensions}}]}
            """));

    /// <summary>The rows stand from the highest level down, for the order of a document is free.</summary>
    static string Levels(int count, string factor) => "[" + string.Join(",", Enumerable.Range(1, count).Reverse().Select(level =>
        string.Create(CultureInfo.InvariantCulture, $"{{'Id': '{level}', 'AttackMultiplier': {factor}, 'HealthMultiplier': {factor}}}"))) + "]";
}

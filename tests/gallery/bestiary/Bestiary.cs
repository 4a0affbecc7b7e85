/*
 * Turns the shipped definitions of heroes and foes into cards and has them drawn as one picture.
 * Take builds a Bestiary, which loads the content, texts and abilities once, and then passes three
 * groups of cards to a BestiarySheet. Heroes and Foes both go through InColumns, which sorts the
 * cards so that a sheet with one column per craft shows each craft below itself. The sheet is
 * saved only after the last group has been added, because its height depends on them all.
 */
namespace Corvel.Gallery;

/// <summary>All heroes and foes on one sheet, with everything that a designer weighs against the rest.</summary>
sealed class Bestiary
{
    /// <summary>
    /// The number of columns has to equal the number of crafts, or the order that InColumns makes
    /// no longer falls into columns.
    /// </summary>
    const int Crafts = 5;

    /// <summary>At this level the story ends.</summary>
    const int LateLevel = 40;

    readonly Orlend.Sdk.ModelFramework.ContentManager content = ShippedContent.Load();
    readonly IReadOnlyDictionary<string, string> texts;
    /// <summary>
    /// Several definitions share one name, one for each level at which the ability changes. A name
    /// that is not there gives an empty group instead of an exception.
    /// </summary>
    readonly ILookup<string, AbilityDefinition> abilities;
    readonly long manaPerGem;

    Bestiary()
    {
        texts = ShippedContent.GetTexts(content);
        abilities = content.GetGameData().AbilityDefinitions.ToLookup(ability => ability.Name);
        manaPerGem = content.GetConfigProvider().GetConfig<long>("K3V.ManaConfig.CharacterManaPerGem");
    }

    public static int Take(string picture)
    {
        var bestiary = new Bestiary();
        using var sheet = new BestiarySheet();
        sheet.Add("Heroes of Brenmoor", [.. bestiary.Heroes], Crafts);
        sheet.Add("The Netherside", [.. bestiary.Foes.Where(foe => foe.Columns < 10)], Crafts);
        // Foes of ten columns or more need wider cards, so only three share a row. The two
        // conditions complement each other, and each foe lands in just one group.
        sheet.Add("Too big for a street", [.. bestiary.Foes.Where(foe => foe.Columns >= 10)], 3);
        sheet.SavePng(picture);
        return 0;
    }

    /// <summary>One craft a column, the rarest below.</summary>
    IEnumerable<BestiaryCard> Heroes
    {
        get
        {
            var stats = (ICharacterUpgradeProvider)content.GetCharacterProvider();
            // Sorting by tier comes before the grouping, which keeps that order, so the tier
            // decides the row. Both ends of a range use the starting rarity and differ only in
            // level. Mana is divided as a double to keep halves: 60 mana at 8 a gem are 7.5 gems.
            return from hero in InColumns(content.GetCharacterProvider().Definitions.OrderBy(hero => hero.Tier), hero => hero.Faction)
                   let rarity = stats.GetStartingRarity(hero.Tier)
                   select new BestiaryCard(
                       hero.PortraitImagePath, 2, hero.Faction, texts[hero.NameKey], $"{texts[hero.VariantNameKey]} · {hero.Tier}",
                       [
                           ("icons/Health", $"{stats.GetTotalHealth(hero, 1, rarity):0} › {stats.GetTotalHealth(hero, LateLevel, rarity):0}"),
                           ("icons/Attack", $"{stats.GetTotalAttack(hero, 1, rarity):0} › {stats.GetTotalAttack(hero, LateLevel, rarity):0}"),
                           ("icons/Energy", $"{hero.MaxMana / (double)manaPerGem:0.#} gems"),
                       ],
                       [.. Describe(hero)]);
        }
    }

    /// <summary>
    /// Narrow foes come first within their craft. A foe without mana gets no energy entry at all.
    /// </summary>
    IEnumerable<BestiaryCard> Foes =>
        from foe in InColumns(content.GetEnemyProvider().Definitions.OrderBy(foe => foe.Width), foe => foe.Faction)
        select new BestiaryCard(
            foe.PreviewPrefabPath!, foe.Width, foe.Faction, texts[foe.NameKey], FindFirstMission(foe),
            [
                ("icons/Health", $"{foe.Health:0}"),
                ("icons/Attack", $"{foe.Attack:0}"),
                ("icons/Clock", $"every {foe.ActionTimer}"),
                .. foe.MaxMana > 0 ? [("icons/Energy", $"in {foe.MaxMana}")] : Array.Empty<(string, string)>(),
            ],
            [.. Describe(foe)]);

    /// <summary>
    /// The first level carries the ability's name; later ones follow in order and say only from
    /// which level they hold, such as "from 10".
    /// </summary>
    IEnumerable<(string Title, string Text)> Describe(IAbilityOwnerDefinition owner) =>
        from owned in owner.OwnedAbilityNames
        from version in abilities[owned.Value].OrderBy(ability => ability.Level)
        select (version.Level > 1 ? $"from {version.Level}" : texts[version.NameKey], texts[version.DescriptionKey]);

    string FindFirstMission(EnemyDefinition foe)
    {
        var battles = content.GetBattleDataProvider();
        // Any counts a mission once, however many of its waves or places hold the foe. The first
        // mission is the first in the story provider's order.
        var missions = content.GetStoryProvider().GetMissionDefinitions().Where(mission =>
            battles.GetBattleLevelDefinition(mission.LevelId).EnemyWaveDefinitions.Any(wave => wave.WaveEnemyLayoutDefinitions.Any(place => place.Id == foe.Id))).ToArray();
        return missions is [var first, ..] ? $"from {first.ChapterNumber}-{first.MissionNumber}, in {missions.Length} missions" : "not on the story's road";
    }

    /// <summary>
    /// Numbers the members of each craft from 0, then sorts by that number and only then by craft.
    /// Crafts with a, b and c, d come out as a, c, b, d. Once a craft has run out, the cards after
    /// it move up.
    /// </summary>
    static IEnumerable<T> InColumns<T>(IEnumerable<T> all, Func<T, FactionColor> craftOf) =>
        from one in all.GroupBy(craftOf).SelectMany(craft => craft.Select((one, row) => (one, row, craft.Key)))
        orderby one.row, one.Key
        select one.one;
}

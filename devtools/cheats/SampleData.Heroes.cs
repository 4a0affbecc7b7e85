/*
 * Makes sample heroes, equipment and view models for the popups about promotion, farewells and the
 * gaming table. It starts from what the running player owns, and from parsed item texts where
 * something is lacking or has to be fixed. The properties build their view models anew at each
 * read, so two reads give two separate samples. The table of popups in the other half of this
 * class calls them.
 */
namespace Corvel.DevTools;

/// <summary>Heroes and their clothes, at the moments that popups ask about.</summary>
static partial class SampleData
{
    static ICharacterUpgradeProvider Levels => RunningGame.Services.GetRequiredSingleton<ICharacterUpgradeProvider>();

    /// <summary>
    /// Throws when the player has no hero, and so do the samples built on it.
    /// </summary>
    static InventoryItem SomeHero => (InventoryItem)RunningGame.Player.MainInventory.Characters.First();

    static InventoryItem SomeCap => RunningGame.Player.MainInventory.Equipment.FirstOrDefault() ?? MakeItem("Equipment{Gear_EmberHead1(1)}");

    /// <summary>With those who make room, as far as there are any.</summary>
    static CharacterPromotionViewModel Promotion
    {
        get
        {
            var promotion = Inject(new CharacterPromotionViewModel());
            promotion.SelectTargetCharacter(SomeHero);
            // Where is lazy, so each hero is tested only after the ones before it have been added.
            // The target has to be selected before this loop, as the test asks the promotion
            // itself.
            foreach (var hero in RunningGame.Player.MainInventory.Characters.Cast<InventoryItem>().Where(promotion.CharacterCanBeUsedForUpgrade)) promotion.AddIngredientCharacter(hero);
            return promotion;
        }
    }

    static AutoPromotionViewModel ManyPromotions => new(
        RunningGame.Player.GetRequiredSingleton<IAutoPromotionManager>(), RunningGame.Player.MainInventory, Levels, [Tier.Cool, Tier.Awesome, Tier.Mega], Texts);

    static ScrapViewModel Farewells
    {
        get
        {
            var farewells = new ScrapViewModel(RunningGame.Player, RunningGame.Content, Texts);
            // ToList fixes the three before the first is selected, so a selection cannot disturb
            // the enumeration.
            foreach (var hero in farewells.ScrapViewCharacters.Take(3).ToList()) farewells.TrySelectCharacter(hero);
            return farewells;
        }
    }

    /// <summary>One whose next level teaches something.</summary>
    static InventoryItem BeforeKeyLevel
    {
        get
        {
            var functions = RunningGame.Services.GetRequiredSingleton<CommonBindingFunctions>();
            // Copies of the first hero are made level by level and only until one fits. Throws
            // when no level from 1 to 30 is followed by one that teaches something.
            return Enumerable.Range(1, 30).Select(level => SomeHero.CreateCopyAtTable(level, Levels)).First(hero => functions.GetWhatNextLevelTeaches(hero).Any());
        }
    }

    static GamingTableHeroChangedViewModel SitDown() => Change(
        SomeHero.CreateCopyAtFirstLevel(Levels), SomeHero.CreateCopyAtTable(24, Levels), InventoryParser.ParseToItemDefinitions("Currency{Coins(500),Xp(120)}", allowProperties: false));

    /// <summary>
    /// The way back from SitDown: the same two copies in reverse order, with nothing returned.
    /// </summary>
    static GamingTableHeroChangedViewModel GetUp() => Change(SomeHero.CreateCopyAtTable(24, Levels), SomeHero.CreateCopyAtFirstLevel(Levels), []);

    static GamingTableHeroChangedViewModel Change(InventoryItem before, InventoryItem after, IReadOnlyList<ItemAmountDefinition> comesBack) =>
        new(before, after, 0, TimerFormatter.GetFormattedText(TimeSpan.FromHours(24), Texts), comesBack, Texts);

    /// <summary>
    /// Only the first entry is used, so a text should name one item.
    /// </summary>
    static InventoryItem MakeItem(string text) => InventoryParser.CreateLocalOnlyInventoryFromString(text, RunningGame.Content, null).Entries.First();
}

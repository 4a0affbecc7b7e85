/*
 * Runs every content check of the test assembly over the shipped content, and proves with one
 * spoiled value at a time that the mistakes are noticed. Both tests go through FindMistakes, which
 * first asks the content for the records that the game refuses and then lets each check speak. The
 * first test wants no mistakes at all; the second loads the content anew for each row, rewrites
 * one member and looks for the expected words among the mistakes.
 */
namespace Corvel.Client.Tests.Content;

using Newtonsoft.Json.Linq;

/// <summary>
/// Checks are found by reflection, so a new one must be a concrete class with a public constructor
/// without parameters. If one cannot be made, the static field fails and with it every test of this
/// class. Sorting by name keeps the order of the report steady. The instances are made once and
/// shared by all rows, so a check may keep in its fields only what does not depend on the content,
/// as BrokenTutorials does with its anchors and commands; anything remembered about one row's
/// content would leak into the next.
/// </summary>
public sealed class ContentLintTests
{
    /// <summary>Every check there is: a new one only has to be written.</summary>
    static readonly IContentCheck[] Checks =
    [
        .. typeof(IContentCheck).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IContentCheck)) && type is { IsAbstract: false, IsInterface: false })
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (IContentCheck)Activator.CreateInstance(type)!),
    ];

    /// <summary>
    /// This test also gives the rows below their meaning. They only look for some words among all
    /// the mistakes, so a mistake that already stood in the shipped content could satisfy a row
    /// without its change. If this test fails, mend that first and then trust the rows again.
    /// </summary>
    [Fact]
    public void TheContentThatShipsHasNoMistakes()
    {
        // The checks need more than the game's own objects. Some cast record.Read to a definition,
        // others search record.Written, the JSON as it stands in the file, and the list and file
        // names serve to tell where a mistake lies. WrittenContent offers all of these.
        var content = new WrittenContent(ShippedContent.Folder);
        // Refused records are already looked up during this call, but the checks themselves run
        // only when the result is enumerated in the next step.
        var mistakes = FindMistakes(content);
        Findings.AssertNone(mistakes);
    }

    /// <summary>
    /// Each row spoils one value. The list and the id pick the record, the member is a path that
    /// may lead into nested parts and arrays, and the value is JSON: 'Coins' in quotes is a string,
    /// 31 a number, ['Good', 'Good'] an array. Rewriting an Id to 'Lost' lets a record go missing
    /// under its old name, which is how the rows try what happens when a text or a setting is
    /// absent. The last argument is a piece of the message. Choose words that only the wanted check
    /// uses, and add a row for each new kind of mistake.
    /// </summary>
    [Theory]
    [InlineData("CurrencyDefinition", "Diamonds", "Id", "'Coins'", "CurrencyDefinition Coins: the id stands in")]
    [InlineData("StoryMissionDefinition", "Chapter1Mission1", "LevelId", "'Nowhere'", "LevelId names \"Nowhere\"")]
    [InlineData("BattleLevelDefinition", "FirstLight", "EnemyWaveDefinitions[0].WaveEnemyLayoutDefinitions[0].Id", "'Enemy_Nobody'", "names \"Enemy_Nobody\"")]
    [InlineData("GachaPoolDefinition", "Cool", "ItemWeightString", "'Hero_PipMarrow(1);Hero_Nobody(2, true)'", "names \"Hero_Nobody\"")]
    [InlineData("EnemyDefinition", "Enemy_PeatOx", "BasicAbilityName", "'Moo'", "EnemyDefinition Enemy_PeatOx: there is no ability \"Moo\"")]
    [InlineData("EnemyDefinition", "Enemy_PeatOx", "BasicAbilityName", "'Hush'", "is made for slot Activated and stands in Basic")]
    [InlineData("AbilityDefinition", "LoafPeel_1", "Level", "2", "has no version for level 1")]
    [InlineData("AbilityDefinition", "Stoke_1", "Effects.EffectGroups[0].EffectDefinitions[0].Arguments.SummonTags", "'Small Boss'", "no foe has all the tags")]
    [InlineData("StoryMissionDefinition", "Chapter1Mission1", "MissionReward", "'Currency{Beans(5)}'", "names Currency \"Beans\"")]
    [InlineData("StoryMissionDefinition", "Chapter1Mission1", "MissionReward", "'Currency{Coins(-5)}'", "A reward is positive")]
    [InlineData("ConfigDefinition", "InitializePlayerCommand.StartingInventory", "StringValue", "'Equipment{Gear_EmberHead1(1)}'", "nobody could use the Gear_EmberHead1 in it")]
    [InlineData("GamingTableSlotDefinition", "Seat_3", "UnlockPrice", "'Currency{Diamonds(100)}'", "A cost is negative")]
    [InlineData("LocalizationItem", "Item.Source.Diamonds", "Id", "'Lost'", "nobody tells where it comes from")]
    [InlineData("LocalizationItem", "Ability_Name_LoafPeel_1", "Id", "'Lost'", "its text \"Ability_Name_LoafPeel_1\" is not written")]
    [InlineData("CharacterDefinition", "Hero_PipMarrow", "PortraitName", "'PipMorrow'", "nothing lies at")]
    [InlineData("ClubBadgeDefinition", "1", "BadgeName", "'Club_Badge_Bear'", "nothing lies at")]
    [InlineData("LocalizationItem", "Club.Join.From.Popup.Error.Full.Description", "Id", "'Lost'", "nobody hears of Full")]
    [InlineData("FeatureUnlockDefinition", "NewShopUI", "Id", "'Lost'", "FeatureUnlockDefinition Lost: nobody asks for NewShopUI")]
    [InlineData("DeeplinkDefinition", "Heroes", "TargetStateId", "'MetaState,RoasterState:All'", "there is no state \"RoasterState\"")]
    [InlineData("CyclicTaskDefinition", "Weekly_Summon", "DeepLinkFeatureUnlockRequirement", "'Portal'", "there are only 90 points")]
    [InlineData("CyclicTaskDefinition", "Daily_Gems", "RuleEvent", "'ChangeState'", "no game service hears of this event")]
    [InlineData("CyclicTaskDefinition", "Daily_Gems", "Id", "'Gems_1'", "listens under the same id")]
    [InlineData("CyclicTaskDefinition", "Daily_Victory", "RuleTags", "'Victroy'", "CombatEnded never has the tag \"Victroy\"")]
    [InlineData("CyclicTaskDefinition", "Daily_Gems_R", "RuleTags", "'MatchSize_4'", "GemsMatchedOrActivated never has the tag")]
    [InlineData("GiftDefinition", "Welcome", "Reward", "'LootDrop{Loot_Clothes(1)}'", "nobody opens the loot drop")]
    [InlineData("ShopProductDefinition", "Today_Xp", "ShopSectionId", "'Tomorrow'", "there is no stall \"Tomorrow\"")]
    [InlineData("ShopProductDefinition", "Today_Gift", "Content", "'LootDrop{Loot_Clothes(1)}'", "nobody opens its loot drop")]
    [InlineData("ShopProductDefinition", "Today_Gift", "PurchaseLimit", "0", "free without end")]
    [InlineData("ShopProductDefinition", "Today_Xp", "RecurringType", "'Custom'", "no market day sells it anew")]
    [InlineData("ShopProductDefinition", "Today_Basket", "Content", "'LootDrop{Loot_Hamper(2)}'", "24 coins for each diamond")]
    [InlineData("ShopProductDefinition", "Today_GamerToken", "Content", "'ResourceGenerator{Hamper_Xp(3)}'", "6 coins for each diamond")]
    [InlineData("ShopRotationDefinition", "Guests2027_1", "EndDate", "1806551000000", "Guests2027_2 does not follow at once")]
    [InlineData("GachaPoolDefinition", "OnTheAir2027_2", "StartDate", "1806552000001", "it does not follow OnTheAir2027_1 at once")]
    [InlineData("GachaPoolDefinition", "OnTheAir", "PoolName", "'Elsewhere'", "nobody answers when it is over")]
    [InlineData("LootDropDefinition", "Loot_Clothes", "Faction", "'R 50, G 50'", "two of its filters have several values")]
    [InlineData("BattlepassDefinition", "Season", "CurrencyToFollow", "'Diamonds'", "which players spend")]
    [InlineData("BattlepassDefinition", "Season", "RequiredRegularityInDays", "31", "nobody can come on 31 days")]
    [InlineData("BattlepassMilestoneDefinition", "Season01", "FreeReward", "'Currency{Coins(1),Xp(1)}'", "one side holds several things")]
    [InlineData("EventQuestsDefinition", "Weekly", "TaskPools", "'Festival'", "draws from the same pool")]
    [InlineData("EventQuestsDefinition", "Weekly", "TotalTasks", "30", "its pools hold")]
    [InlineData("EventQuestsDefinition", "Weekly", "Id", "'Regatta2027_Tokens'", "has the same id")]
    [InlineData("EventQuestsDefinition", "Regatta2027", "EndDate", "1818388799999", "do not end two days before")]
    [InlineData("ShopSectionDefinition", "Week", "ParentId", "'Nowhere'", "nobody finds the way")]
    [InlineData("ShopSectionDefinition", "Week", "ParentId", "'Today'", "goods lie in the way")]
    [InlineData("", "Gate", "ExternalLinkUrl", "'brenmoor://game/Gait'", "leads nowhere")]
    [InlineData("ExternalAnalyticsEventDefinition", "Outside_Chapter", "ExternalEventName", "''", "it has no name")]
    [InlineData("ExternalAnalyticsEventDefinition", "Outside_Chapter", "ExternalEventParameterValueExpression", "'Player.Luck'", "Player.Luck\" cannot be answered")]
    [InlineData("FeatureUnlockDefinition", "Lab", "Requirement", "'Player.Luck > 3'", "Requirement \"Player.Luck > 3\" cannot be answered")]
    [InlineData("AbilityDefinition", "ShortFuse_1", "Effects.TriggerDefinition.TriggerCondition", "'TimerResult > 3'", "AbilityDefinition ShortFuse_1: \"TimerResult > 3\"")]
    [InlineData("CharacterDialogDefinition", "FirstNight.2", "DialogElementType", "'Top'", "\"Top\" has no bubble")]
    [InlineData("CharacterDialogDefinition", "FirstNight.2", "LeftElementAnimationType", "'Merry'", "no picture \"UI_CharacterPortraits[BramTolliver-Merry]\"")]
    [InlineData("CharacterDialogDefinition", "FirstNight.4", "DialogSFX", "'SFX_Moo'", "no sound is called \"SFX_Moo\"")]
    [InlineData("TutorialStepData", "Tasks_1", "StepType", "'Sing'", "Unknown step type Sing")]
    [InlineData("TutorialStepData", "Tasks_1", "Param3", "'nobody'", "nobody is called \"nobody\"")]
    [InlineData("TutorialStepData", "Tasks_2", "Param1", "'Taks'", "no screen has the anchor \"Taks\"")]
    [InlineData("TutorialStepData", "ClothesHero_3", "Param4", "'Hero(Hero_BramTolliver)'", "\"Hero(Hero_BramTolliver)\" names no target")]
    [InlineData("TutorialStepData", "ClothesHero_3", "Param4", "'TeamSelection(Hero_BramTolliver, unselected)'", "names no target")]
    [InlineData("TutorialStepData", "FirstFight_1", "Param1", "'SkipClientCommand'", "no command is called \"SkipClientCommand\"")]
    [InlineData("TutorialStepData", "FirstFight_1", "Param1", "'SkipDialogClientCommand'", "ProgressDialogClientCommand is held back")]
    [InlineData("TutorialStepData", "Tasks_3", "Param2", "'never'", "Param2 \"never\" is neither true nor false")]
    [InlineData("TutorialStepData", "FirstFight_8", "Param3", "'1'", "its swap makes no match there")]
    [InlineData("CustomGridData", "Chapter1Mission1", "Id", "'Chapter1Mission2'", "Chapter1Mission1 has no board of its own")]
    [InlineData("ContextualTutorialRuleDefinition", "Tasks", "RuleTags", "'StoreyState'", "no screen is called \"StoreyState\"")]
    [InlineData("EnemyLevelExtensionDefinition", "Beyond", "HealthMultiplierDiff", "1.2", "at the highest level and rarity")]
    [InlineData("BrenmoorHeroesCharacterLevelDefinition", "Track", "AttackMultiplierDiff", "0", "level 62 is not 2 % stronger")]
    [InlineData("AbilityDefinition", "LoafPeel_1", "Effects.EffectGroups[1].TargetSelectorId", "'TargetSelf'", "TargetSelf may choose the one who strikes")]
    [InlineData("AbilityDefinition", "LoafPeel_1", "Effects.EffectGroups[1].TargetSelectorId", "'RandomCharacter'", "RandomCharacter may choose the one who strikes")]
    [InlineData("AbilityDefinition", "ShortFuse_1", "Effects.TriggerDefinition.TriggerId", "'PlayerTurnEnded'", "PlayerTurnEnded, which knows nobody")]
    [InlineData("AbilityDefinition", "LoafPeel_1", "Effects.EffectGroups[1].EffectDefinitions[0].Arguments", "{'SourceAttackMultiplier': 1, 'Bonus': 2}", "Damage has no \"Bonus\"")]
    [InlineData("AbilityDefinition", "TurnipReady_1", "Effects.EffectGroups[0].EffectDefinitions[0]", "{'EffectId': 'Damage', 'Arguments': {'SourceAttackMultiplier': 1}}", "in the hands of Gem_Turnip it strikes")]
    [InlineData("EnemyDefinition", "Enemy_Cinderling", "ActionTimer", "0", "its Fury can meet Enemy_Cinderling, who never attacks")]
    [InlineData("StoryMissionDefinition", "Chapter2Mission1", "ChapterNumber", "1", "it has 9 missions, and its map \"MarketLane\" has places for 8")]
    [InlineData("AbilityDefinition", "SilentWings_1", "Effects.EffectGroups[1].Condition", "'PreviousEffectTarget.NotNull && PreviousEffectTarget.IsEnemy'", "who enrages and may be the last")]
    [InlineData("EquipmentLevelDefinition", "Good_3", "Level", "4", "level 3 of Good is missing")]
    [InlineData("EquipmentLevelDefinition", "Good_3", "EquipmentPointCost", "0", "it costs no points")]
    [InlineData("EquipmentLevelDefinition", "Good_3", "RawCost", "'Currency{EquipmentUpgradeToken(-3)}'", "asks for thread")]
    [InlineData("LootDropDefinition", "Loot_Clothes", "Rarity", "'Excellent 100'", "EquipmentItemDefinition Gear_TideHead1: nothing gives it")]
    [InlineData("ResourceGeneratorItemDefinition", "Hamper_Xp", "Id", "'Hamper_Tea'", "Hamper_Tea: nothing gives it")]
    [InlineData("ResourceGeneratorDefinition", "WirelessThatGives_2", "GeneratorRewards2", "'Currency{Coins(5)}'", "it makes \"Coins\" in two groups")]
    [InlineData("GamingTableSlotDefinition", "Seat_3", "UnlockPrice", "'Currency{GeneratorToken(-1)}'", "which a generator takes unasked")]
    [InlineData("CharacterRarityDefinition", "GreatPlus", "AutoPromotionStrategy", "'Always'", "others than doubles would leave unasked")]
    [InlineData("CharacterRarityDefinition", "GreatPlus", "RarityCost[1].SameCharacter", "true", "a double may be taken for anybody")]
    [InlineData("CharacterTierDefinition", "Cool", "MaxRarity", "'Rad'", "its heroes reach 5 stars and see 3 before them")]
    [InlineData("ScrapExchangeDefinition", "Cool_Excellent", "TargetRarity", "'Great'", "no Cool hero can leave as Great")]
    [InlineData("ScrapExchangeDefinition", "Mega_Rad", "RarityCanBeScrapped", "false", "nothing is paid for a Mega hero who leaves as Rad")]
    [InlineData("AbilityDefinition", "OnTheAir_1", "Effects.EffectGroups[1].EffectDefinitions[0].Arguments.Arg1", "'soon'", "its Bravery cannot begin")]
    [InlineData("BulletinBoardSlotDefinition", "Board2_3", "Slot", "4", "place 3 is missing at board level 2")]
    [InlineData("BulletinBoardSlotDefinition", "Board3_4", "BoardLevel", "2", "the board has 4 places at level 3, and 5 below")]
    [InlineData("BulletinBoardSlotDefinition", "Board1_0", "LevelWeight6", "5", "an errand of level 6 lacks its time")]
    [InlineData("BulletinBoardRequirementDefinition", "Errand_1", "RarityRequirement", "['Good', 'Good']", "more rarities than heroes")]
    [InlineData("BulletinBoardRequirementDefinition", "Errand_5", "CharacterCount", "4", "it asks for 4 heroes")]
    [InlineData("BulletinBoardRewardDefinition", "Errand_5_Coins", "RewardsRaw", "'LootDrop{Loot_Clothes(1)}'", "nobody opens the loot drop")]
    [InlineData("BulletinBoardRewardDefinition", "Errand_1_Dust", "RewardsRaw", "'Currency{Dust(2)}'", "less Dust than the wireless gives in an hour")]
    [InlineData("LocalizationItem", "BulletinBoard.View.Quest.Title.Line7", "Id", "'Lost'", "its text \"BulletinBoard.View.Quest.Title.Line7\" is not written")]
    [InlineData("LabFloorDefinition", "DrusksLaboratory_7", "EnemyLevelOffset", "23", "no stronger than those below")]
    [InlineData("LabFloorDefinition", "DrusksLaboratory_7", "BattleLevelDefinitionId", "'ThePartyNobodyGave'", "its foe grows for ever")]
    [InlineData("LocalizationItem", "Lab.Drusk.Floor.7", "Id", "'Lost'", "Drusk says nothing about it")]
    [InlineData("LocalizationItem", "Battle.TemporaryEffect.Value.Bravery", "Id", "'Battle.TemporaryEffect.Value.Courage'", "its Bravery has no text \"Battle.TemporaryEffect.Value.Bravery\"")]
    [InlineData("AdventureStageDefinition", "PeatRoad", "Nodes[1].NodeStepDefinitions[0].Param1", "'BreadRolls'", "PeatRoad_OldStones.1 does nothing")]
    [InlineData("AdventureStageDefinition", "PeatRoad", "Nodes[19].XCoord", "-3", "nobody reaches PeatRoad_BreadOven")]
    [InlineData("AdventureStageDefinition", "LetterOffice", "PuzzleTriggers[0].Behavior", "'ChangesToSecondState'", "nobody reaches LetterOffice_DeadLetter any more")]
    [InlineData("AdventureStageDefinition", "LetterOffice", "PuzzleTriggers[0].Coordinates", "{'X': 6, 'Y': 8}", "LetterOffice_EastDoor can close upon whoever")]
    [InlineData("AdventureStageDefinition", "PeatRoad", "AdventureTileFlagMapDefinition.Flags[233]", "13", "PeatRoad_Brambles lies in fog that cannot be lifted")]
    [InlineData("AdventureStageDefinition", "PeatRoad", "Nodes[6].XCoord", "1", "one can pass by PeatRoad_TollHouse")]
    [InlineData("AdventureQuestDefinition", "BreadSmall", "RequiredProgress", "90", "its quest BreadSmall asks for 90")]
    [InlineData("AdventureQuestDefinition", "BreadSmall", "Reward", "''", "it pays 0 things, and its row shows one")]
    [InlineData("AdventureQuestDefinition", "BreadSmall", "Reward", "'Currency{Coins(1),Dust(1)}'", "it pays 2 things, and its row shows one")]
    [InlineData("AdventureMissionDefinition", "SootCats", "MissionReward", "''", "nothing is paid for winning it")]
    [InlineData("EventCampaignDefinition", "FoggyFair_202703", "EndDate", "1812000000000", "one at a time")]
    [InlineData("EventCampaignDefinition", "JumbleSale_202704", "EndDate", "1806000000000", "neither a festival nor a fair in 2027-04")]
    [InlineData("StageDefinition", "LongKitchen_1", "Data[0].ConnectionsTo", "[2, 3, 10]", "from 1.1 to 6.1 does not join neighbouring cells")]
    [InlineData("StageDefinition", "LongKitchen_1", "Data[4].ConnectionsTo", "[2]", "the way from 2.1 leads back to it")]
    [InlineData("StageDefinition", "LongKitchen_1", "Data[9].NodeType", "'Heal'", "it needs one exit")]
    [InlineData("StageDefinition", "LongKitchen_1", "Data[2].ConnectionsTo", "[5]", "node 3.3 lies on no way")]
    [InlineData("PortalScheduleDefinition", "2027-01-04", "StartDate", "1798800000000", "begins before 2026-12-31 has ended")]
    [InlineData("PortalScheduleDefinition", "2027-01-04", "StartDate", "1799100000000", "shut for more than a day")]
    [InlineData("PortalScheduleDefinition", "2027-01-04", "RelicsPoolTags", "'!Board,!Heroes,!Turns,!Powers'", "its pool leaves 0 relics")]
    [InlineData("PortalDynamicRewardDefinition", "2_Boss", "RewardMultiplier", "1.1", "whole number of quarters")]
    [InlineData("PortalDynamicRewardDefinition", "2_Boss", "StageNodeType", "'None'", "nothing is written for Boss in stage 2")]
    [InlineData("PortalDynamicDifficultyDefinition", "60", "AverageHeroLevel", "61", "no row for the hero levels 60")]
    [InlineData("RelicDefinition", "Relic_HonestScales_Good", "ApplyAtSteps", "'GemAttack, EnemyDirectAttack'", "at the step \" EnemyDirectAttack\"")]
    [InlineData("RelicDefinition", "Relic_HonestScales_Good", "TargetValue", "'Attack'", "could fight no more")]
    [InlineData("ClubBossProgressionDefinition", "Tier_3", "ClubBossPool", "'TheTownHall,TheNightMail'", "no boss is called \"TheTownHall,TheNightMail\"")]
    [InlineData("ClubBossProgressionDefinition", "Tier_3", "RequiredPoints", "10", "Tier_3: no club climbs to it")]
    [InlineData("ClubBossProgressionDefinition", "Tier_3", "PointLoss", "26", "it takes more points than a club may have there")]
    [InlineData("ClubBossDefinition", "TheTownHall_5", "BossDefinitionId", "'ClubBoss_TheTownHall'", "TheTownHall is the same foe")]
    [InlineData("ClubBossRewardDefinition", "Tier_13", "Tier", "12", "nothing is paid in tier 13")]
    [InlineData("ClubBossRewardDefinition", "Tier_1", "RewardLoss", "'LootDrop{Loot_Clothes(1)}'", "nobody opens its loot drop")]
    [InlineData("ConfigDefinition", "ClubBoss.CooldownDuration", "LongValue", "86400000", "the boss rests all day")]
    [InlineData("ConfigDefinition", "PortalToken.Priority.PortalToken", "Id", "'Lost'", "there is no setting \"PortalToken.Priority.PortalToken\"")]
    [InlineData("AddressableBundleLoadDefinition", "Lanterns", "BundleId", "'Lanterns'", "art that only a game service has")]
    [InlineData("CyclicTaskDefinition", "Daily_Gems", "RequiredProgress", "-4", "Daily_Gems: RequiredProgress is \"-4\": Value may not be less than 0")]
    [InlineData("BattleLevelDefinition", "FirstLight", "Rows", "0", "1-market-lane.json, BattleLevelDefinition FirstLight: it refuses itself")]
    [InlineData("CharacterDefinition", "Hero_PipMarrow", "Faction", "'Q'", "heroes-tide.json, CharacterDefinition Hero_PipMarrow: it cannot be read")]
    public void EachKindOfMistakeIsFound(string list, string id, string member, string value, string told)
    {
        // Loaded anew for every row, because Rewrite changes this very object. With shared
        // content, the mistakes of earlier rows would still be there and could satisfy a later
        // one.
        var content = new WrittenContent(ShippedContent.Folder);
        // Take the row that sets RequiredRegularityInDays of Season to 31. BarredSeasons compares
        // 31 with the 30 days remembered and yields "nobody can come on 31 days in a row", which
        // holds the expected "nobody can come on 31 days". With 30 nothing would be said and the
        // row would fail. Likewise, a RequiredProgress of -4 is caught by BrokenLimits, through
        // the validator at that property. Rows that depend on such a limit must change together
        // with it.
        content.Rewrite(list, id, member, JToken.Parse(value));
        // One fitting mistake is enough, and others may stand beside it, since a single spoiled
        // value often breaks several rules. Upper and lower case count in the comparison, so
        // rewording a check's message means changing its rows as well.
        Assert.Contains(FindMistakes(content), mistake => mistake.Contains(told));
    }

    /// <summary>
    /// A check that fails over a mistake says so, and the others still name it. Over a record that the game refuses it need
    /// not say a word.
    /// </summary>
    static IEnumerable<string> FindMistakes(WrittenContent content)
    {
        // Asked once and kept as an array, because it is used twice: as the beginning of the
        // report, and in the catch below to decide whether a failing check is to be excused. It
        // has to be complete before the first check runs.
        var refused = content.FindRefused().ToArray();
        // The refused records come first, then the mistakes of each check in the order of Checks.
        // SelectMany is lazy, so the checks run while the caller enumerates, and enumerating the
        // result a second time would run them all again.
        return refused.Concat(Checks.SelectMany(check =>
        {
            // The try stands around each check and not around the whole loop, so that one which
            // throws does not silence those after it.
            try
            {
                // ToList must stay inside the try. Many checks are iterators or queries, which do
                // nothing until they are enumerated; returned as they are, they would throw
                // outside this block and end the whole report. It also means that a check gives
                // all or nothing: if it finds two mistakes and then throws, those two are lost and
                // only the catch decides what is told.
                return check.FindMistakes(content).ToList();
            }
            catch (Exception error)
            {
                // With even one refused record, a check that throws adds nothing: the refusal is
                // already in the report and is the likelier thing to mend first. With none, the
                // failure counts as a mistake of its own, so a broken check cannot pass for one
                // that found nothing. The text holds the whole exception with its stack trace,
                // which shows where the check stopped.
                return refused.Length > 0 ? [] : [$"{check.GetType().Name} could not go on: {error}"];
            }
        }));
    }
}

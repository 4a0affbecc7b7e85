namespace Corvel.Model.Tests.Player;

using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

public sealed class InventoryItemCollectionTests
{
    readonly FakeContent content = new();
    readonly FakeModels models = new();
    readonly InventoryItemCollection inventory;

    public InventoryItemCollectionTests()
    {
        inventory = models.Create<InventoryItemCollection>();
        inventory.WithValidator(new CorvelTransactionValidator());
    }

    InventoryItem Create(string id)
    {
        var item = models.Create<InventoryItem>();
        item.InitWithParams(id, content);
        return item;
    }

    InventoryItemTransaction Rewards(string text) =>
        InventoryParser.CreateInventoryFromString(text, content, models, null).CreateTransaction();

    [Fact]
    public void SpendingMoreThanIsOwnedChangesNothing()
    {
        var gold = inventory.FindOrCreateCurrencyItemWithId("Gold", models, content);
        inventory.AddPaid(gold, 4);
        inventory.Add(gold, 6);

        Assert.True(inventory.CommitTransaction(Costs("Currency{Gold(-3)}")));
        Assert.False(inventory.CommitTransaction(Costs("Currency{Gold(-1)};Shard{Marta_Shard(5)};Currency{Gold(-7)}")));

        Assert.Equal((7, 1, 1), (inventory.GetAmount(gold), gold.AmountPaid, inventory.Count));

        InventoryItemTransaction Costs(string text) => inventory.FindOrCreateTransactionFromDefinitions(
            InventoryParser.ParseToItemDefinitions(text, false), models, content);
    }

    [Fact]
    public void RewardsArriveAsAWhole()
    {
        Assert.True(inventory.CommitTransaction(Rewards("Currency{Gold(5),Gold(7)};Character{Marta(2),Agnes(1)}")));
        Assert.True(inventory.CommitTransaction(Rewards("Currency{Gold(1)}")));

        Assert.Equal(13, inventory.GetAmountWithDefinitionId("Gold"));
        Assert.Equal(["Marta", "Marta", "Agnes"], inventory.Characters.Select(character => character.DefinitionId));
        Assert.Equal(4, inventory.Count);
    }

    [Fact]
    public void WhatWasPaidForStaysPaidWhenLootDropsOpen()
    {
        var rewards = InventoryParser.CreateInventoryFromString("Currency{Gold(5)};LootDrop{Basket(3)}", content, models, null);
        rewards.FindCurrencyItemWithId("Gold")!.SetAmountPaid(5);
        var opener = new Gacha.LootDropOpener(null!, new Orlend.Sdk.Math.RandomModel(1), true, null);

        var opened = InventoryParser.OpenLootDrops(rewards, content, opener, models);
        inventory.CommitTransaction(opened.CreateTransaction());

        Assert.True(inventory.FindCurrencyItemWithId("Gold")!.AmountPaid >= 5);
        Assert.Null(inventory.FindInventoryItem("Basket"));
        Assert.Equal(8, inventory.Entries.Sum(item => item.Amount));
    }

    [Fact]
    public void ASavedInventoryComesBackAsItWas()
    {
        var marta = Create("Marta");
        var apron = Create("Apron");
        marta.SetLevel(5, (ICharacterUpgradeProvider)content.GetCharacterProvider());
        marta.SetEquipmentAtSlot(EquipmentSlot.Torso, apron);
        inventory.AddCharacter(marta);
        inventory.AddCharacter(Create("Marta"));
        inventory.AddCharacter(Create("Marta"));
        inventory.Add(apron, 1);
        inventory.Add(Create("Bread"), 2);
        inventory.InitializeBlackboard((category, key, _) =>
        {
            var item = new InventoryItem();
            item.InitBlackboardItem(key, category, "", false);
            return item;
        });
        inventory.AsBlackboard().SetToggle(ItemType.TutorialCheckpoint, "FirstBattle", true);

        var settings = new JsonSerializerSettings
        {
            DefaultValueHandling = DefaultValueHandling.Ignore,
            ContractResolver = new WritableMembers(),
        };
        var saved = JsonConvert.SerializeObject(inventory, settings);
        var loaded = JsonConvert.DeserializeObject<InventoryItemCollection>(saved, settings)!;

        Assert.Equal(saved, JsonConvert.SerializeObject(loaded, settings));
        Assert.Equal(inventory.Entries, loaded.Entries);
        Assert.Equal([5, 1, 1], loaded.Characters.Select(character => character.Level));
        Assert.True(loaded.Entries.Last().BlackboardToggle);
    }

    [Fact]
    public void ContentGivesBackWhatIsNotSaved()
    {
        var heroes = (ICharacterUpgradeProvider)content.GetCharacterProvider();
        var marta = Create("Marta");
        var (worn, spare) = (Create("Apron"), Create("Apron"));
        marta.SetEquipmentAtSlot(EquipmentSlot.Torso, worn);
        marta.SetLevel(7, heroes); // leaves the tags as they were
        var shard = models.Create<InventoryItem>();
        shard.InitShardItem("Marta_Shard", gachaId: null, shardClaimCost: 0, Rarity.Good);
        foreach (var item in new[] { marta, worn, spare, shard })
            inventory.Add(item, 1);

        InventoryRehydration.RehydrateItems(inventory, heroes, content.GetGameData());

        Assert.Contains("Level7", marta.Tags);
        Assert.Equal((true, false), (worn.IsEquipped, spare.IsEquipped));
        Assert.Equal((10, "MartaGacha"), (shard.ShardClaimCost, shard.GachaId));
    }

    [Fact]
    public void TheRosterShowsTheStrongestFirst()
    {
        var heroes = (ICharacterUpgradeProvider)content.GetCharacterProvider();
        var guest = Create("Agnes");
        guest.SetGamingTableLevel(20, heroes);
        var veteran = Create("Marta");
        veteran.SetLevel(20, heroes);
        var novice = Create("Agnes");
        foreach (var character in new[] { novice, guest, veteran })
            inventory.AddCharacter(character);

        Assert.Equal([veteran, guest, novice], inventory.SortedCharacters);
        Assert.Equal([veteran, guest], InventoryUtilities.GetTopCharacters(2, inventory));
    }

    sealed class WritableMembers : DefaultContractResolver
    {
        protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization) =>
            [.. base.CreateProperties(type, memberSerialization).Where(property => property.Writable)];
    }
}

namespace Corvel.Model.Tests.Content;

using Corvel.Model.Ged;

public sealed class AbsentMemberTests
{
    [Theory]
    [InlineData(typeof(AbilityDefinition), nameof(AbilityDefinition.IconName), "")]
    [InlineData(typeof(AbilityDefinition), nameof(AbilityDefinition.Name), null)]
    [InlineData(typeof(BattleLevelDefinition), nameof(BattleLevelDefinition.Rows), 0)]
    [InlineData(typeof(BattleLevelOptionalConfigurations), nameof(BattleLevelOptionalConfigurations.MissionId), "")]
    [InlineData(typeof(CharacterDefinition), nameof(CharacterDefinition.PortraitName), null)]
    [InlineData(typeof(CharacterDefinition), nameof(CharacterDefinition.Reactive10AbilityName), "")]
    [InlineData(typeof(CharacterLevelDefinition), nameof(CharacterLevelDefinition.IsKeyLevel), false)]
    [InlineData(typeof(CharacterRarityDefinition), nameof(CharacterRarityDefinition.RarityCost), null)]
    [InlineData(typeof(CharacterReleaseDefinition), nameof(CharacterReleaseDefinition.ReleaseDate), 0L)]
    [InlineData(typeof(CharacterTierDefinition), nameof(CharacterTierDefinition.MaxRarity), Rarity.None)]
    [InlineData(typeof(ConfigDefinition), nameof(ConfigDefinition.StringValue), null)]
    [InlineData(typeof(EnemyDefinition), nameof(EnemyDefinition.VariantName), null)]
    [InlineData(typeof(EnemyLayoutDefinition), nameof(EnemyLayoutDefinition.Objective), false)]
    [InlineData(typeof(EnemyLevelExtensionDefinition), nameof(EnemyLevelExtensionDefinition.MinLevel), 0)]
    [InlineData(typeof(EnemyRarityDefinition), nameof(EnemyRarityDefinition.Rarity), Rarity.None)]
    [InlineData(typeof(EquipmentItemDefinition), nameof(EquipmentItemDefinition.ArtAssetId), null)]
    [InlineData(typeof(EquipmentLevelDefinition), nameof(EquipmentLevelDefinition.RawCost), null)]
    [InlineData(typeof(GachaDefinition), nameof(GachaDefinition.PoolString), null)]
    [InlineData(typeof(GachaPoolDefinition), nameof(GachaPoolDefinition.HasTimedAvailability), false)]
    [InlineData(typeof(GemAbilityOwnerDefinition), nameof(GemAbilityOwnerDefinition.IconAsset), null)]
    [InlineData(typeof(LootDropDefinition), nameof(LootDropDefinition.PityId), null)]
    [InlineData(typeof(LootDropPityDefinition), nameof(LootDropPityDefinition.DesiredElement), null)]
    [InlineData(typeof(ShardItemDefinition), nameof(ShardItemDefinition.ShardClaimCost), 0L)]
    [InlineData(typeof(VariableProbabilityDefinition), nameof(VariableProbabilityDefinition.TSE), 0)]
    public void ARecordThatOnlyHasAnIdIsRead(Type record, string absentMember, object? expected)
    {
        var read = ContentReader.Read(record, "{'Id': '7'}");

        Assert.Equal("7", record.GetProperty("Id")!.GetValue(read));
        Assert.Equal(expected, record.GetProperty(absentMember)!.GetValue(read));
    }

    [Fact]
    public void ALineOfADialogNeedsAText()
    {
        var fault = Assert.Throws<ArgumentNullException>(
            () => ContentReader.Read<CharacterDialogDefinition>("{'Id': 'Intro.1'}"));
        Assert.Equal("dialogLocalisationId", fault.ParamName);
    }
}

namespace Corvel.Model.Ged.Shop;

/// <summary>How the screen shows the way to the next milestone.</summary>
public enum BattlepassMilestoneDataType
{
    Default = 0,
    ChapterProgress = 1,
}

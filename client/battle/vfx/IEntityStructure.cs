namespace Corvel.Common.Effects;

/// <summary>What effects need to know of the fighter that they play on.</summary>
public interface IEntityStructure
{
    SceneObject GetAnchorById(EntityAnchorId anchorId);

    float EntityWidth { get; }

    float EntityHeight { get; }

    string EntitySortingLayer { get; }
}

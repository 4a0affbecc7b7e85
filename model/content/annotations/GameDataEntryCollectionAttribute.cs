namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>Marks a list of a container whose records are merged by id when a document comes in parts.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GameDataEntryCollectionAttribute : Attribute
{
    public GameDataEntryCollectionAttribute(Type type)
    {
        if (!typeof(IGameDataEntry).IsAssignableFrom(type))
            throw new InvalidOperationException(
                $"GameDataEntryCollectionAttribute may only have an IGameDataEntry as target type, which {type.FullName} isn't");
        Type = type;
    }

    public Type Type { get; }
}

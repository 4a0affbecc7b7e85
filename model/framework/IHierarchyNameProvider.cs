namespace Corvel.Model;

/// <summary>Names the object that shows it, so that a developer finds it in the tree.</summary>
public interface IHierarchyNameProvider
{
    string GetNameForHierarchy();
}

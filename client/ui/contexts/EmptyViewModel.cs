namespace Corvel.UI;

/// <summary>For screens that show nothing of their own but send commands.</summary>
public sealed class EmptyViewModel : IViewModel, IHierarchyNameProvider
{
    public string GetNameForHierarchy() => "Empty view model";
}

namespace Corvel.Model.Player;

using System.Reflection;

/// <summary>
/// Stands in for the adventures from the start of the game, and has them read when somebody first asks. If they cannot be
/// read, the next question tries again.
/// </summary>
public class AdventureDataProviderProxy : DispatchProxy
{
    IContentManager _contentManager = null!;
    IAdventureDefinitionProvider? _dataProvider;

    public static IAdventureDefinitionProvider Create(IContentManager contentManager)
    {
        contentManager.ThrowIfNull(nameof(contentManager));
        var proxy = Create<IAdventureDefinitionProvider, AdventureDataProviderProxy>();
        ((AdventureDataProviderProxy)proxy)._contentManager = contentManager;
        return proxy;
    }

    protected override object? Invoke(MethodInfo? question, object?[]? arguments) =>
        question!.Invoke(_dataProvider ??= _contentManager.GetAdventureData(), BindingFlags.DoNotWrapExceptions, null, arguments, null);
}

/*
 * Keeps at most one copy of a template and gives it the bound view model. The first bind settles
 * the template, either the assigned one or the first child; after that a new view model is put on
 * the existing copy, null destroys the copy, and the next view model makes a fresh one.
 */
namespace Corvel.UI;

/// <summary>Shows a view model on a copy of its template as long as there is one.</summary>
public sealed class InstantiateBinding : BindingBase
{
    string _itemName = "Instantiate item";
    IViewModel? _shown;
    DataContext? _copy;

    [Inject(optional: true)] IocContainer? _iocContainer = null;

    /// <summary>None: the first child, in the place of all others.</summary>
    public SceneObject? ItemTemplate { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IViewModel)];

    public override void Bind()
    {
        var template = ItemTemplate ??= TakeFirstChild();
        var viewModel = GetValueFromDataContext<IViewModel>();
        // The same object again changes nothing, nor does null before anything was shown.
        if (ReferenceEquals(viewModel, _shown)) return;
        _shown = viewModel;
        if (viewModel is null)
        {
            _copy?.Owner.Destroy();
            _copy = null;
            return;
        }
        _copy ??= CreateCopy(template);
        // Injection comes before Initialize, so that both have their dependencies when the view
        // model is put to use.
        _iocContainer?.Inject(viewModel);
        _iocContainer?.Inject(_copy);
        _copy.Initialize(viewModel);
    }

    SceneObject TakeFirstChild()
    {
        if (Owner.Children.Count == 0)
            throw new InvalidOperationException($"{GetType().Name} at {this.GetFullPathInHierarchy()} does not have a child object or item template assigned.");
        var template = Owner.Children[0];
        foreach (var other in Owner.Children.Skip(1).ToArray()) other.Destroy();
        _itemName = template.Name;
        template.Name = $"{_itemName} (template)";
        template.SetActive(false);
        return template;
    }

    DataContext CreateCopy(SceneObject template)
    {
        var made = template.Copy(Owner);
        made.Name = _itemName;
        // TakeFirstChild switches its template off, so the copy is switched on explicitly.
        made.SetActive(true);
        return made.Get<DataContext>() ?? throw new InvalidOperationException(
            $"Missing DataContext component in ItemTemplate:[{template}] from InstantiateBinding:[{this.GetFullPathInHierarchy()}]");
    }
}

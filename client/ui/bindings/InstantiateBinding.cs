namespace Corvel.UI;

using Corvel.Engine;
using Corvel.Model;
using Orlend.Sdk.Ioc;

/// <summary>Shows a view model on a copy of its template as long as there is one.</summary>
public sealed class InstantiateBinding : BindingBase
{
    string itemName = "Instantiate item";
    IViewModel? shown;
    DataContext? copy;

    [Inject(optional: true)] IocContainer? iocContainer = null;

    /// <summary>None: the first child, in the place of all others.</summary>
    public SceneObject? ItemTemplate { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IViewModel)];

    public override void Bind()
    {
        var template = ItemTemplate ??= TakeFirstChild();
        var viewModel = GetValueFromDataContext<IViewModel>();
        if (ReferenceEquals(viewModel, shown)) return;
        shown = viewModel;
        if (viewModel is null)
        {
            copy?.Owner.Destroy();
            copy = null;
            return;
        }
        copy ??= CreateCopy(template);
        iocContainer?.Inject(viewModel);
        iocContainer?.Inject(copy);
        copy.Initialize(viewModel);
    }

    SceneObject TakeFirstChild()
    {
        if (Owner.Children.Count == 0)
            throw new InvalidOperationException($"{GetType().Name} at {this.GetFullPathInHierarchy()} does not have a child object or item template assigned.");
        var template = Owner.Children[0];
        foreach (var other in Owner.Children.Skip(1).ToArray()) other.Destroy();
        itemName = template.Name;
        template.Name = $"{itemName} (template)";
        template.SetActive(false);
        return template;
    }

    DataContext CreateCopy(SceneObject template)
    {
        var made = template.Copy(Owner);
        made.Name = itemName;
        made.SetActive(true);
        return made.Get<DataContext>() ?? throw new InvalidOperationException(
            $"Missing DataContext component in ItemTemplate:[{template}] from InstantiateBinding:[{this.GetFullPathInHierarchy()}]");
    }
}

namespace Corvel.UI;

using System.Collections;

/// <summary>
/// Shows each view model of a sequence on an object of its own: a copy of the template, or one of the children that are there
/// already. Objects that are not needed wait, switched off.
/// </summary>
public sealed class RepeaterBinding : BindingBase
{
    readonly List<DataContext> _pool = [];
    string _itemName = "Repeater item";
    bool _initialized;

    [Inject] IocContainer? _iocContainer = null;

    /// <summary>Copied for each item; none: the first child.</summary>
    public SceneObject? ItemTemplate { get; set; }

    /// <summary>Fills the children that the template has, instead of making new ones.</summary>
    public bool UseExistingChildDataContexts { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IEnumerable<object>)];

    public override void Bind()
    {
        if (!_initialized) Initialize();
        if (UseExistingChildDataContexts) BindToExistingContexts();
        else BindToPooledContexts();
    }

    /// <summary>Takes the template, and removes the samples that stand beside it to show what a full list looks like.</summary>
    void Initialize()
    {
        _initialized = true;
        EnsureItemTemplate();
        if (UseExistingChildDataContexts) return;
        foreach (var child in Owner.Children.ToArray())
            if (child != ItemTemplate && child.Get<LayoutElement>() is not { IgnoreLayout: true }) child.DestroyNow();
    }

    void EnsureItemTemplate()
    {
        if (UseExistingChildDataContexts || ItemTemplate is not null) return;
        ItemTemplate = Owner.Children.Count > 0 ? Owner.Children[0] : throw new InvalidOperationException(
            $"Repeater binding at {this.GetFullPathInHierarchy()} does not have a child object or item template assigned.");
        _itemName = ItemTemplate.Name;
        ItemTemplate.Name = $"{_itemName} (template)";
        ItemTemplate.SetActive(false);
    }

    void BindToPooledContexts()
    {
        EnsureItemTemplate();
        var count = 0;
        foreach (var item in GetValueFromDataContext<IEnumerable>() ?? Array.Empty<object>())
        {
            var context = ContextAt(count++);
            context.Owner.Name = _itemName;
            context.Owner.SetActive(true);
            SetupChildContext(context, (IViewModel)item);
        }
        for (var i = count; i < _pool.Count; i++) _pool[i].Owner.SetActive(false);
    }

    DataContext ContextAt(int index)
    {
        if (index < _pool.Count && _pool[index].IsAlive) return _pool[index];
        var context = ItemTemplate!.Copy(Owner).Get<DataContext>() ?? throw new InvalidOperationException(
            $"The game object used as a repeater item template, {ItemTemplate.Path}, does not have a DataContext component");
        if (index < _pool.Count) _pool[index] = context;
        else _pool.Add(context);
        return context;
    }

    void BindToExistingContexts()
    {
        var contexts = new List<DataContext>();
        foreach (var child in Owner.Children)
            if (child.InChildren<DataContext>(includeInactive: true) is { } context) contexts.Add(context);
        if (GetValueFromDataContext<IEnumerable>() is not { } sequence) return;

        var items = sequence.Cast<IViewModel>().ToList();
        if (contexts.Count < items.Count)
            throw new InvalidOperationException(
                $"{this.GetFullPathInHierarchy()} attempts to bind to existing child contexts, but there are only {contexts.Count} and view model requires {items.Count}");
        for (var i = 0; i < contexts.Count; i++)
        {
            contexts[i].Owner.SetActive(i < items.Count);
            if (i < items.Count) SetupChildContext(contexts[i], items[i]);
        }
    }

    void SetupChildContext(DataContext childContext, IViewModel item)
    {
        if (_iocContainer is not null)
        {
            _iocContainer.Inject(item);
            _iocContainer.Inject(childContext);
        }
        childContext.Initialize(item);
    }
}

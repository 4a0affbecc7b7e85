namespace Corvel.UI;

using System.Collections;

/// <summary>Shows a row of slots, some of them empty. Every bind makes the row anew.</summary>
public sealed class SlotRepeaterBinding : BindingBase
{
    readonly List<SceneObject> _slotInstances = [];

    [Inject(optional: true)] IocContainer? _iocContainer = null;

    public SceneObject? FullSlotTemplate { get; set; }

    public SceneObject? EmptySlotTemplate { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IEnumerable)];

    public override void Bind()
    {
        var items = GetValueFromDataContext<IEnumerable>();
        foreach (var slot in _slotInstances) slot.Destroy();
        _slotInstances.Clear();
        foreach (var item in items ?? Array.Empty<object>())
            if ((item is null ? EmptySlotTemplate : FullSlotTemplate) is { } template) AddSlot(template, item);
    }

    /// <summary>Templates that stand in the screen itself are only there to be copied.</summary>
    protected override void OnWake()
    {
        if (FullSlotTemplate?.Scene is not null) FullSlotTemplate.SetActive(false);
        if (EmptySlotTemplate?.Scene is not null) EmptySlotTemplate.SetActive(false);
    }

    void AddSlot(SceneObject template, object? item)
    {
        var slot = template.Copy(Owner);
        _slotInstances.Add(slot);
        slot.SetActive(true);
        if (item is not IViewModel viewModel || slot.Get<DataContext>() is not { } context) return;
        _iocContainer?.Inject(viewModel);
        _iocContainer?.Inject(context);
        context.Initialize(viewModel);
    }
}

namespace Corvel.UI;

using System.Numerics;

/// <summary>Shows a node of a chapter's map in the look that its state asks for.</summary>
public sealed class StoryMapNodeBinding : BindingBase
{
    int _shownState = -1;

    [Inject(optional: true)] IocContainer? _iocContainer = null;

    public ChapterMapNodePrefabsConfigSO? NodePrefabsConfig { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(ChapterMapNodeData)];

    public override void Bind()
    {
        if (GetValueFromDataContext<ChapterMapNodeData>() is not { } data || data.MissionState - 1 == _shownState)
            return;
        _shownState = data.MissionState - 1;
        foreach (var earlier in Owner.Children.ToArray()) earlier.Destroy();
        var template = NodePrefabsConfig!.GetDataByChapterNumber(_shownState, data.MissionType, data.IsCompleted, data.IsAnimationNode);
        var node = template.Copy(Owner, Vector3.Zero, Quaternion.Identity);
        foreach (var binding in node.AllInChildren<BindingBase>(includeInactive: true))
        {
            _iocContainer?.Inject(binding);
            binding.Bind();
        }
        foreach (var context in node.AllInChildren<CommandContext>())
        {
            _iocContainer?.Inject(context);
            context.InitializeContext();
        }
    }
}

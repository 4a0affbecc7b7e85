namespace Corvel.UI;

using System.Numerics;

/// <summary>Shows a copy of the template that the view model holds. Templates of one name count as the same.</summary>
public sealed class SceneObjectInstantiateBinding : BindingBase
{
    SceneObject? _instantiatedObject;

    /// <summary>Where the copy stands.</summary>
    public Vector2 LocalOffset { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(SceneObject)];

    public override void Bind()
    {
        var template = GetValueFromDataContext<SceneObject>();
        if (template is not null && _instantiatedObject?.Name == template.Name) return;
        _instantiatedObject?.Destroy();
        _instantiatedObject = template?.Copy(Owner, new Vector3(LocalOffset, 0), template.LocalRotation);
        _instantiatedObject?.SetActive(true);
    }
}

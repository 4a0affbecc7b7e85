namespace Corvel.UI;

using System.Numerics;

/// <summary>Lets an arrow follow a place of the world along one axis.</summary>
public sealed class PointerArrowBinding : BindingBase
{
    public enum PointerMovementAxis { X = 0, Y = 1, Z = 2 }

    public PointerMovementAxis MovementAxis { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(Vector3)];

    public override void Bind()
    {
        var wanted = GetValueFromDataContext<Vector3>();
        var place = Owner.WorldPosition;
        place[(int)MovementAxis] = wanted[(int)MovementAxis];
        Owner.WorldPosition = place;
    }
}

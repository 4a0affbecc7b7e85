/*
 * Builds a mesh of strips between neighbouring key times, so that blending between vertex colours
 * draws the gradient. Setting a property marks the mesh dirty, and FillMesh then builds it anew.
 */
namespace Corvel.UI;

/// <summary>Fills its rectangle with any number of colours, one after another.</summary>
public sealed class GradientGraphic : Graphic
{
    public enum GradientDirection
    {
        /// <summary>From the left.</summary>
        Horizontal = 0,

        /// <summary>From the top.</summary>
        Vertical = 1,
    }

    public Gradient Gradient { get; set => Change(ref field, value); } = new();

    public GradientDirection Direction { get; set => Change(ref field, value); }

    protected override void FillMesh(Mesh mesh)
    {
        var area = Rectangle.Rect;
        var last = default(Color);
        // The ends are added so that the strips span the whole rectangle: keys at .2 and .7 give
        // 0, .2, .7, 1, thus three strips.
        foreach (var time in Gradient.Keys.Select(key => key.Time).Append(0).Append(1).Distinct().Order())
        {
            var color = Gradient.At(time) * Color;
            Add(time, 0);
            Add(time, 1);
            // Painting what nobody can see would cost as much as anything else.
            if (time > 0 && (last.A > 0 || color.A > 0))
            {
                // The first vertex of the newest pair. Unseen strips add their pairs too, so next
                // - 2 begins the pair before.
                var next = mesh.Vertices.Count - 2;
                mesh.AddTriangle(next - 2, next - 1, next);
                mesh.AddTriangle(next, next - 1, next + 1);
            }
            last = color;

            void Add(float along, float across)
            {
                // Height counts upwards, so .25 from the top is .75.
                var place = Direction == GradientDirection.Horizontal ? new System.Numerics.Vector2(along, across) : new(across, 1 - along);
                mesh.Add(new(new(area.Min + area.Size * place, 0), Color32.From(color), place));
            }
        }
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        MarkVerticesDirty();
    }
}

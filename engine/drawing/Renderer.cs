namespace Corvel.Engine;

/// <summary>Shows one thing that stands freely in the world, coloured by a material if it has one.</summary>
public abstract class Renderer : Drawable
{
    public Material? Material { get; set; }
}

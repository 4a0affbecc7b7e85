namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// A small program that colours a picture, in Skia's shading language. Its "image" is the picture; "size" is the size of the
/// area; every other uniform is a property that materials set.
/// </summary>
public sealed class Shader
{
    readonly Func<Material, bool>? isNeutral;

    Shader(string name, SKRuntimeEffect effect, Func<Material, bool>? isNeutral) => (Name, Effect, this.isNeutral) = (name, effect, isNeutral);

    public string Name { get; }

    internal SKRuntimeEffect Effect { get; }

    public bool Has(string property) => Effect.Uniforms.Contains(property);

    /// <summary>With these values the picture stays as it is, and is drawn quicker without the shader.</summary>
    internal bool ChangesNothing(Material values) => isNeutral?.Invoke(values) == true;

    /// <param name="isNeutral">Tells the values with which the program changes nothing; none: it always does something.</param>
    /// <exception cref="InvalidDataException">The program has a fault; the message tells where.</exception>
    public static Shader Compile(string name, string program, Func<Material, bool>? isNeutral = null)
    {
        var effect = SKRuntimeEffect.CreateShader(program, out var errors);
        return effect is null ? throw new InvalidDataException($"The shader \"{name}\" does not compile. {errors}") : new(name, effect, isNeutral);
    }
}

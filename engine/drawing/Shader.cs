namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// A small program that colours a picture, in Skia's shading language. Its "image" is the picture; "size" is the size of the
/// area; every other uniform is a property that materials set.
/// </summary>
public sealed class Shader
{
    Shader(string name, SKRuntimeEffect effect) => (Name, Effect) = (name, effect);

    public string Name { get; }

    internal SKRuntimeEffect Effect { get; }

    public bool Has(string property) => Effect.Uniforms.Contains(property);

    /// <exception cref="InvalidDataException">The program has a fault; the message tells where.</exception>
    public static Shader Compile(string name, string program)
    {
        var effect = SKRuntimeEffect.CreateShader(program, out var errors);
        return effect is null ? throw new InvalidDataException($"The shader \"{name}\" does not compile. {errors}") : new(name, effect);
    }
}

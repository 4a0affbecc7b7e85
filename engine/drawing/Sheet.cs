namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Things that are painted together before they are laid onto the picture: see <see cref="Painter.BeginSheet"/>.</summary>
sealed record Sheet(SKCanvas Under, SKPictureRecorder Recorder, float Alpha, Color Tint, Sheet? Within);

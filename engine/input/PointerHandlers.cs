namespace Corvel.Engine;

using System.Numerics;

// What a component can do about touches. The touched object is asked first, then its parents, until one has the answer.

/// <summary>Hears of every touch that begins on it or on anything in it, before whoever answers it.</summary>
public interface IPointerBegin { void OnPointerBegin(PointerEvent touch); }

public interface IPointerDown { void OnPointerDown(PointerEvent touch); }

public interface IPointerUp { void OnPointerUp(PointerEvent touch); }

public interface IPointerClick { void OnPointerClick(PointerEvent touch); }

public interface IPointerEnter { void OnPointerEnter(PointerEvent touch); }

public interface IPointerExit { void OnPointerExit(PointerEvent touch); }

public interface IBeginDrag { void OnBeginDrag(PointerEvent touch); }

public interface IDrag
{
    void OnDrag(PointerEvent touch);

    /// <summary>It can go along with a drag that sets out this way; otherwise who is around it may.</summary>
    bool Follows(Vector2 way) => true;
}

public interface IEndDrag { void OnEndDrag(PointerEvent touch); }

public interface IDrop { void OnDrop(PointerEvent touch); }

public interface IWheel { void OnWheel(PointerEvent touch); }

namespace Corvel.Monkey;

using System.Numerics;

/// <summary>A finger that means nothing: it comes down anywhere, stays for a moment or goes somewhere, and leaves again.</summary>
sealed class Finger(Random random)
{
    const int LongestTouch = 12;

    Vector2 _place, _step;
    int _framesLeft;

    public void ComeDown()
    {
        if (_framesLeft > 0) return;
        _framesLeft = random.Next(1, LongestTouch);
        _place = new(random.Next((int)Screen.Width), random.Next((int)Stage.Current.Height));
        // Every second one stays where it is.
        _step = random.Next(2) == 0 ? default : new(random.Next(-80, 81), random.Next(-80, 81));
        Pointers.Current.Press(_place);
    }

    /// <summary>Once in each frame.</summary>
    public void Move()
    {
        if (_framesLeft == 0) return;
        _place += _step;
        if (--_framesLeft > 0) Pointers.Current.Move(_place);
        else Pointers.Current.Release(_place);
    }

    /// <summary>The game was closed under it.</summary>
    public void Forget() => _framesLeft = 0;
}

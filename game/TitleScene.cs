namespace Corvel.Game;

using Corvel.Engine;

/// <summary>What the player sees first: the title page, with the news of the lane behind the letter.</summary>
sealed class TitleScene
{
    const float AnswerTime = 2.4f;

    readonly SceneObject answer, news;
    Tween? showing;

    TitleScene(SceneObject page)
    {
        var front = page.Find("Front")!;
        (answer, news) = (front.Find("Answer")!, front.Find("News")!);
        front.Find("Play")!.Get<Button>()!.Clicked.Add(Answer);
        front.Find("OpenNews")!.Get<Button>()!.Clicked.Add(OpenNews);
        news.Find("Shade")!.Get<Button>()!.Clicked.Add(CloseNews);
        news.Find("Paper/Close")!.Get<Button>()!.Clicked.Add(CloseNews);
    }

    public static TitleScene Open() => new(Resources.Load<SceneObject>("ui/Title")!.Copy());

    /// <summary>Closes what lies on the page; false when the page itself is to be left.</summary>
    public bool GoBack()
    {
        if (!news.ActiveSelf) return false;
        CloseNews();
        return true;
    }

    void Answer()
    {
        showing?.Kill();
        answer.SetActive(true);
        var group = answer.Get<CanvasGroup>()!;
        group.Alpha = 1;
        showing = Tweens.Value(() => group.Alpha, value => group.Alpha = value, 0, .4f);
        showing.Delay = AnswerTime;
        showing.OnComplete = () => answer.SetActive(false);
    }

    void OpenNews()
    {
        news.SetActive(true);
        var paper = news.Find("Paper")!;
        paper.LocalScale = new(.92f);
        paper.ScaleTo(new(1), .22f).Ease = Ease.OutBack;
    }

    void CloseNews() => news.SetActive(false);
}

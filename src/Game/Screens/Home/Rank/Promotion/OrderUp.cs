using System.Collections;

namespace Keepfall.Game;

/// <summary>A place that is a milestone of the season: the old one fades, the new one lands. Closed at home, it flies to the button of the rankings.</summary>
public sealed class OrderUp : Component
{
    const float Fly = .3f;

    public UiRect dialog = null!;
    public Button mask = null!;
    public Label title = null!, order = null!, order2 = null!;
    public SceneObject ef = null!;

    /// <param name="title1">Over the old place.</param>
    /// <param name="title2">Over the new one.</param>
    public void Open(string oldOrder, string newOrder, string title1, string title2)
    {
        title.Text = title1;
        order.Text = oldOrder;
        order2.Text = newOrder;
        StartRoutine(Show(title2));
    }

    public void Close()
    {
        mask.Interactable = false;
        dialog.Tween(Prop.Scale, default, Fly).WhenDone(Object.Destroy);
        var button = NewRankWidget.instance?.Object.Child("listBtn") ?? MainWidget.instance?.Object.Child("right/rightBtnParent/rankBut");
        if (button is not null) dialog.Tween(Prop.Position, button.Transform.Position, Fly);
    }

    protected override void OnWake() => mask.Clicked += Close;

    IEnumerator Show(string title2)
    {
        mask.Interactable = ef.Active = false;
        Prop.Alpha.Set(order2, 0);
        ZSoundTool.PlaySound("Panel_Open");
        yield return dialog.PopIn(.3f);
        yield return order.Tween(Prop.Alpha, 0, .5f).After(.8f);
        yield return new WaitSeconds(.3f);
        ef.Active = true;
        title.Text = title2;
        Prop.Alpha.Set(order2, 1);
        ZSoundTool.PlaySound("Effect_roleup");
        order2.Transform.Tween(Prop.Zoom, 1.3f, 5).With(Ease.QuintOut);
        mask.Interactable = true;
    }
}

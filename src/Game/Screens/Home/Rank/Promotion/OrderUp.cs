using System.Collections;

namespace Keepfall.Game;

/// <summary>A place that is a milestone of the season: the old one fades, the new one lands. Closed at home, it flies to the button of the rankings.</summary>
public sealed class OrderUp : Component
{
    const float Fly = .3f;

    public UiRect dialog = null!;
    public Button mask = null!;
    public Label title = null!, order = null!, order2 = null!, before = null!;
    public SceneObject ef = null!;

    public void Open(string oldOrder, string newOrder, string title)
    {
        this.title.Text = title;
        order.Text = oldOrder;
        order2.Text = newOrder;
        before.Text = "原来是 " + oldOrder;
        StartRoutine(Show());
    }

    public void Close()
    {
        mask.Interactable = false;
        dialog.Tween(Prop.Scale, default, Fly).WhenDone(Object.Destroy);
        var button = NewRankWidget.instance?.Object.Child("listBtn") ?? MainWidget.instance?.Object.Child("right/rightBtnParent/rankBut");
        if (button is not null) dialog.Tween(Prop.Position, button.Transform.Position, Fly);
    }

    protected override void OnWake() => mask.Clicked += Close;

    IEnumerator Show()
    {
        mask.Interactable = ef.Active = before.Object.Active = false;
        Prop.Alpha.Set(order2, 0);
        ZSoundTool.PlaySound("Panel_Open");
        yield return dialog.PopIn(.3f);
        yield return order.Tween(Prop.Alpha, 0, .5f).After(.8f);
        ef.Active = before.Object.Active = true;
        Prop.Alpha.Set(order2, 1);
        ZSoundTool.PlaySound("Effect_roleup");
        yield return order2.Transform.PopIn(.4f);
        mask.Interactable = true;
    }
}

/*
 * Presses, drags and releases widgets put straight on the UI canvas and checks the events they
 * raise, their scale and what they show or hide. Put makes an object of 100 x 100 with an image
 * and the component; Hand plays the finger and World.RunFor moves time on for the animations. Most
 * listeners append a word to heard, so one string tells both who was called and in what order.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>Buttons, handles and the stick under the player's hand.</summary>
public sealed class PointerWidgetTests : UiManagerTest
{
    string heard = "";

    [Fact]
    public void A_button_is_heard_once_and_springs_back()
    {
        var button = Put(new ZButton());
        // The same listener is added three times, yet the last assertion allows a single "click ".
        for (var i = 0; i < 3; i++) button.AddListener(Hear);
        button.OnClickBase += _ => heard += "pointer ";
        Hand.Press(button.Object);
        World.RunFor(.35);
        Assert.Equal(.7f, button.Transform.LocalScale.X, .001f);
        Hand.Release();
        World.RunFor(.4);
        // The button overshoots: .4 s after the release it is larger than 1, and by .7 s it rests
        // at exactly 1.
        Assert.True(button.Transform.LocalScale.X > 1);
        World.RunFor(.3);
        Assert.Equal(("pointer click ", Vector3.One), (heard, button.Transform.LocalScale));
    }

    /// <summary>
    /// A disabled button tells nobody, while one without anima still tells its click; neither
    /// changes its scale.
    /// </summary>
    [Theory]
    [InlineData(false, true, "")]
    [InlineData(true, false, "click ")]
    public void A_button_that_is_off_or_still_keeps_its_size(bool enable, bool anima, string told)
    {
        var button = Put(new ZButton());
        (button.enable, button.anima) = (enable, anima);
        button.OnClick += Hear;
        Hand.Press(button.Object);
        World.RunFor(.35);
        Assert.Equal(Vector3.One, button.Transform.LocalScale);
        Hand.Release();
        Assert.Equal(told, heard);
    }

    [Fact]
    public void Drags_go_to_the_list_unless_somebody_listens()
    {
        var around = Put(new ZOnPointDownEvent());
        around.OnPointDown += () => heard += "list ";
        var button = Put(new ZButton(), around.Object);
        // With no drag listener on the button the drag reaches the parent, which adds "list ".
        // Once begin and end have listeners the second drag stays with the button, so "list " is
        // heard only once.
        Hand.Drag(button.Object, new(60, 0));
        Hand.Release();
        button.OnBDragBase += _ => heard += "begin ";
        button.OnEDragBase += _ => heard += "end ";
        Hand.Drag(button.Object, new(60, 0));
        Hand.Release();
        Assert.Equal("list begin end ", heard);
    }

    [Fact]
    public void One_kind_of_button_lights_up_and_another_is_covered()
    {
        var glow = new SceneObject("glow", new UiRect(), Ui.ACanvas.Object).Add<Image>();
        var lit = Put(new ZButtonColorFade { Img = glow });
        Hand.Press(lit.Object);
        World.RunFor(.35);
        Assert.Equal((.15f, 1), (MathF.Round(Prop.Alpha.Get(glow), 2), lit.Transform.LocalScale.X));
        Hand.Release();
        World.RunFor(.35);
        Assert.Equal(0, Prop.Alpha.Get(glow));

        // The mask object is the reverse of enable: active while the button is off, inactive while
        // it is on.
        var covered = Put(new ZButtonMask { mask = glow.Object });
        covered.enable = false;
        Assert.True(glow.Object.Active);
        covered.enable = true;
        Assert.False(glow.Object.Active);
    }

    [Fact]
    public void Buttons_of_a_kind_tell_their_own_listeners_first()
    {
        var button = Put(new SampleButton());
        // Added first but told last: pointer listeners come before those for SampleButton, and
        // those for the base type CButton come at the end, whatever the order of adding.
        button.AddListener((CButton b) => heard += "any ");
        button.AddListener((SampleButton b) => heard += "sample ");
        button.OnClickBase += _ => heard += "pointer ";
        Hand.Click(button.Object);
        Assert.Equal("pointer sample any ", heard);
    }

    [Fact]
    public void A_handle_is_clicked_or_dragged()
    {
        var handle = Put(new ZDrag());
        var clicked = new List<Vector2>();
        handle.OnClick += (_, at) => clicked.Add(at);
        var at = PointerScript.PlaceOf(handle.Object, new(10, 10));
        Hand.Click(at);
        Hand.Press(at);
        // The finger goes from (10, 10) to (70, 40) on the handle, so the handle moves by the
        // difference, (60, 30). The drag must add no click, which leaves the list with the one
        // from Hand.Click.
        Hand.MoveTo(PointerScript.PlaceOf(handle.Object, new(70, 40)));
        Hand.Release();
        Assert.Equal([at], clicked);
        Assert.Equal(new Vector2(60, 30), handle.Transform.LocalPosition.XY(), (a, b) => Vector2.Distance(a, b) < .5f);
    }

    /// <summary>
    /// The knob follows the finger's x up to 94, but at 96 it is put at 110, and at -200 it is put
    /// at -110. An x of 0 counts as right, status 1, and a y of 60 sets jump without moving the
    /// knob sideways.
    /// </summary>
    [Theory]
    [InlineData(30, 0, 1, 0, 30)]
    [InlineData(-1, 0, -1, 0, -1)]
    [InlineData(0, 60, 1, 1, 0)]
    [InlineData(94, 0, 1, 0, 94)]
    [InlineData(96, 0, 1, 0, 110)]
    [InlineData(-200, 0, -1, 0, -110)]
    public void The_stick_goes_to_the_side_of_the_finger(float x, float y, int status, int jump, float knob)
    {
        var stick = Put(new ZLRockingBar
        {
            defaultState = Part("rest"), clickStage = Part("knob"),
            leftArrow = Part("left"), rightArrow = Part("right"), topArrow = Part("top").Object.Rect,
        });
        // Put makes the object only 100 wide; at 500 a press at x = -200 still lands on it.
        stick.Object.Rect.SizeDelta = new(500);
        Hand.Press(PointerScript.PlaceOf(stick.Object, new(x, y)));
        Assert.Equal((status, jump, knob), (stick.status, stick.jump, MathF.Round(stick.clickStage.Transform.LocalPosition.X)));
        Assert.Equal((false, status > 0, jump == 1), (stick.defaultState.Object.Active, stick.rightArrow.Object.Active, stick.topArrow.Object.Active));
        Hand.Release();
        Assert.Equal((0, 0, new Vector3(0, -18, 0)), (stick.status, stick.jump, stick.clickStage.Transform.LocalPosition));
        Assert.Equal((true, false), (stick.defaultState.Object.Active, stick.clickStage.Object.Active));
    }

    void Hear(ZButton button) => heard += "click ";

    Image Part(string name)
    {
        var part = new SceneObject(name, new UiRect { SizeDelta = new(10) }, Ui.ACanvas.Object).Add<Image>();
        // The parts are siblings of the stick on the canvas, so they must not take a press meant
        // for it.
        part.Touchable = false;
        return part;
    }

    T Put<T>(T component, SceneObject? on = null) where T : Component
    {
        var put = new SceneObject(typeof(T).Name, new UiRect { SizeDelta = new(100) }, on ?? Ui.ACanvas.Object) { Layer = Layers.UI };
        put.Add<Image>();
        put.Add(component);
        // One frame runs before the widget is handed back, so tests never touch it in the frame it
        // was added.
        World.RunFrame(.02);
        return component;
    }

    sealed class SampleButton : CButton<SampleButton>;
}

namespace Keepfall.Game;

/// <summary>Picks one of the numbered sets, by a click on its bookmark or by the mouse wheel.</summary>
public sealed class SlideList : Component, IWheel
{
    List<SkillFormationBtn>? itemDataArray;
    int current;

    public event QelEvent<int>? SetNewFormation;

    public void Load(int id)
    {
        if (itemDataArray is null)
        {
            itemDataArray = Object.FindAllBelow<SkillFormationBtn>(inactiveToo: true);
            foreach (var item in itemDataArray) item.MyOnClick += picked => SetNewFormation?.Invoke(picked.myIndex);
        }
        current = id;
        foreach (var item in itemDataArray) item.selectedLook.Active = item.myIndex == id;
    }

    public void OnWheel(PointerEvent e)
    {
        if (itemDataArray is { Count: var count }) SetNewFormation?.Invoke((current - 1 - Math.Sign(e.Wheel.Y) + count) % count + 1);
    }
}

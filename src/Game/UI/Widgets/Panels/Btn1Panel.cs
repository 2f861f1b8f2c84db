using System.Collections;

namespace Keepfall.Game;

/// <summary>A list of buttons, one for each row.</summary>
public sealed class Btn1Panel : Component
{
    public LoopScrollViewV scrollViewList = null!;

    public void Load(List<Hashtable> rows) => scrollViewList.Load(rows);
}

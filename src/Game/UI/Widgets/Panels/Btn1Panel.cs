using System.Collections;

namespace Keepfall.Game;

/// <summary>A scrolling list of buttons, one for each row of data.</summary>
public sealed class Btn1Panel : Component
{
    public LoopScrollViewV scrollViewList = null!;

    public void Load(List<Hashtable> rows) => scrollViewList.Load(rows);
}

namespace Keepfall.Game;

/// <summary>The first node of a tree.</summary>
public class NFA_Entry : NFAction
{
    public override void MyStart()
    {
        base.MyStart();
        MyStop();
    }
}

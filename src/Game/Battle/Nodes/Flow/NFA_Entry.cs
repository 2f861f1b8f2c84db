namespace Keepfall.Game;

/// <summary>Where a tree begins.</summary>
public class NFA_Entry : NFAction
{
    public override void MyStart()
    {
        base.MyStart();
        MyStop();
    }
}
